#include "engine/slot/reels/symbols/SymbolList.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolList);

const std::vector<Ref<const Symbol>>& SymbolList::AllSymbols() {
  if (!allSymbols) FillAllSymbols();
  return *allSymbols;
}

const Symbol* SymbolList::Find(std::string_view symbolName) {
  for (const Ref<const Symbol>& symbol : AllSymbols()) {
    if (symbol && symbol->SymbolName() == symbolName) return symbol.Get();
  }
  return nullptr;
}

void SymbolList::EnableStep() { Run(PrepareBlurs()); }

/// All in one frame would be a hitch.
Routine SymbolList::PrepareBlurs() {
  co_await NextFrame();
  AllSymbols();
  for (const Ref<Symbol>& symbol : std::vector(allSymbolReferences)) {
    if (symbol) symbol->PrepareBlur();
    co_await NextFrame();
  }
}

void SymbolList::FillAllSymbols() {
  if (allSymbolReferences.empty()) {
    for (Symbol* symbol : Owner().FindAllInChildren<Symbol>()) allSymbolReferences.emplace_back(symbol);
  }
  allSymbols.emplace();
  for (const Ref<Symbol>& symbol : allSymbolReferences) {
    if (!symbol) continue;
    symbol->Owner().SetActive(false);
    allSymbols->push_back(symbol);
  }
}

}  // namespace Pelzo::Games
