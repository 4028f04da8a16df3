#pragma once

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

/// The first of a list of entries whose `names` hold the symbol's. Null when there is none, or no symbol.
template <class Entry>
const Entry* FirstEntryFor(const Ref<Symbol>& symbol, const std::vector<Entry>& entries,
                           std::vector<std::string> Entry::* names) {
  if (!symbol) return nullptr;
  const auto found = std::ranges::find_if(
      entries, [&](const Entry& entry) { return std::ranges::count(entry.*names, symbol->SymbolName()) > 0; });
  return found == entries.end() ? nullptr : &*found;
}

}  // namespace Pelzo::Games
