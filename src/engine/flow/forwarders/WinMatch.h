#pragma once

#include "engine/flow/forwarders/IWinData.h"
#include "runtime/describe/Description.h"

namespace Pelzo::Games {

/// Picks out wins. As a field: `{ winName: SC, winType: ScatterWin, numRequiredSymbols: 3 }`.
struct WinMatch {
  static constexpr int AnyCount = -1;
  static void Describe(Description<WinMatch>& d);

  bool Matches(const IWinData& win) const;
  bool MatchesAny(const WinList& wins) const;

  std::string winName;
  WinType winType = WinType::Unknown;
  int numRequiredSymbols = AnyCount;
};

/// The first win that bears one of the names, or null.
const IWinData* FindWinNamed(const WinList& wins, const std::vector<std::string>& names);
/// What a threshold of that type is held against: the sum of the awards, or the largest.
std::int64_t WinAmount(const WinList& wins, ThresholdType type = ThresholdType::TotalWin);

}  // namespace Pelzo::Games
