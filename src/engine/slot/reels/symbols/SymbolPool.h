#pragma once

#include <map>

#include "engine/slot/reels/symbols/SymbolList.h"

namespace Pelzo::Games {

/// Lends out instances of the symbols of a list, and makes one only when none of that name is idle.
class SymbolPool : public Component {
 public:
  static void Describe(Description<SymbolPool>& d) { d.Field("symbolList", &SymbolPool::symbolList); }

  bool SymbolSupported(std::string_view symbolName) const { return symbolList && symbolList->Find(symbolName); }
  /// Null for a name that the list lacks: that is how a strip leaves a place empty.
  Symbol* GetSymbol(std::string_view symbolName, Object* parent, bool activate);
  /// False for a symbol that is not of the list.
  bool MoveSymbolIntoPool(Symbol& symbol);

 protected:
  void WakeStep() override;

 private:
  Symbol* TakeIdle(std::string_view symbolName);

  Ref<SymbolList> symbolList;

  std::map<std::string, std::vector<Ref<Symbol>>, std::less<>> idle;
};

}  // namespace Pelzo::Games
