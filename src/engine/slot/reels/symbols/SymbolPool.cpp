#include "engine/slot/reels/symbols/SymbolPool.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolPool);

Symbol* SymbolPool::GetSymbol(std::string_view symbolName, Object* parent, bool activate) {
  if (!SymbolSupported(symbolName)) return nullptr;
  Symbol* symbol = TakeIdle(symbolName);
  if (!symbol) symbol = &symbolList->Find(symbolName)->Clone(&Owner());
  if (parent) {
    symbol->Owner().SetParent(parent);
    symbol->GetTransform().position = symbol->GetTransform().rotation = Vec3(0);
  }
  if (activate) {
    SetActive(parent, true);
    symbol->Owner().SetActive(true);
  }
  return symbol;
}

bool SymbolPool::MoveSymbolIntoPool(Symbol& symbol) {
  if (!SymbolSupported(symbol.SymbolName())) return false;
  std::vector<Ref<Symbol>>& alike = idle[symbol.SymbolName()];
  if (std::ranges::find(alike, &symbol, &Ref<Symbol>::Get) == alike.end()) alike.emplace_back(symbol);
  symbol.ComeToRest();
  symbol.Owner().SetActive(false);
  symbol.Owner().SetParent(&Owner());
  return true;
}

void SymbolPool::WakeStep() {
  if (!symbolList) return Log::Error("Unable to use SymbolPool without associated SymbolList.");
  symbolList->AllSymbols();
}

Symbol* SymbolPool::TakeIdle(std::string_view symbolName) {
  const auto alike = idle.find(symbolName);
  if (alike == idle.end() || alike->second.empty()) return nullptr;
  Symbol* symbol = alike->second.back().Get();
  alike->second.pop_back();
  return symbol;
}

}  // namespace Pelzo::Games
