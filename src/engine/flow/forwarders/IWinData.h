#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/slot/reels/SymbolLocation.h"

namespace Pelzo::Games {

/// In the order of the server's numbers.
BOOST_DEFINE_ENUM_CLASS(WinType, Unknown, ScatterWin, LineWin, BonusTriggerScatterWin, OverlayWin)

/// Whether a win is measured as the spin's sum against the wager, or as the best line against the line's bet.
BOOST_DEFINE_ENUM_CLASS(ThresholdType, TotalWin, LineWin)

/// One winning combination. Its index and locations are as the server sent them: check them before indexing.
struct IWinData {
  Games::WinType WinType = Games::WinType::Unknown;
  /// The paying symbol or the feature, by which the presentation chooses its clips and sounds.
  std::string WinName;
  /// Its key in its list: for a line win, the payline.
  int WinIndex = 0;
  std::int64_t AwardValue = 0;
  /// Before the multiplier.
  std::int64_t BaseValue = 0;
  int PayMultiplier = 1;
  std::vector<SymbolLocation> SymbolLocations;
  /// Empty unless it pays a jackpot.
  std::string ProgressiveLevelName;

  bool operator==(const IWinData&) const = default;
};

using WinList = std::vector<IWinData>;

}  // namespace Pelzo::Games
