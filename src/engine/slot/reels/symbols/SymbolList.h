#pragma once

#include <optional>

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

/// The symbols of a title, as the originals that the reels show copies of.
class SymbolList : public Component {
 public:
  static void Describe(Description<SymbolList>& d) { d.Field("allSymbolReferences", &SymbolList::allSymbolReferences); }

  const std::vector<Ref<const Symbol>>& AllSymbols();
  /// The first of that name, or null.
  const Symbol* Find(std::string_view symbolName);

 protected:
  void EnableStep() override;
  /// Puts the originals out of sight, and lists them.
  virtual void FillAllSymbols();

  std::optional<std::vector<Ref<const Symbol>>> allSymbols;

 private:
  Routine PrepareBlurs();

  /// Left out, it is every symbol below this object.
  std::vector<Ref<Symbol>> allSymbolReferences;
};

}  // namespace Pelzo::Games
