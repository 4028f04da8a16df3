#pragma once

#include <algorithm>

#include "engine/flow/forwarders/IWinData.h"

namespace Pelzo::Games {

// A sum and a search by name are in engine/flow/forwarders/WinMatch.h.

inline bool AnyAward(const WinList& wins) {
  return std::ranges::any_of(wins, [](const IWinData& win) { return win.AwardValue > 0; });
}

inline bool AnyProgressive(const WinList& wins) {
  return std::ranges::any_of(wins, [](const IWinData& win) { return !win.ProgressiveLevelName.empty(); });
}

}  // namespace Pelzo::Games
