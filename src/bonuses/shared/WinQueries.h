#pragma once

#include <algorithm>

#include "engine/flow/forwarders/IWinData.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

// A sum and a search by name are in engine/flow/forwarders/WinMatch.h.

inline bool AnyAward(const WinList& wins) {
  return std::ranges::any_of(wins, [](const IWinData& win) { return win.AwardValue > 0; });
}

inline bool AnyProgressive(const WinList& wins) {
  return std::ranges::any_of(wins, [](const IWinData& win) { return !win.ProgressiveLevelName.empty(); });
}

/// The symbols in view that the wins are made of. One that is part of several comes once for each.
inline std::vector<Symbol*> WinningSymbols(const WinList& wins, const IReelContainer& reels) {
  std::vector<Symbol*> symbols;
  for (const IWinData& win : wins) {
    for (const SymbolLocation location : win.SymbolLocations) symbols.push_back(reels.SymbolAt(location));
  }
  std::erase(symbols, nullptr);
  return symbols;
}

}  // namespace Pelzo::Games
