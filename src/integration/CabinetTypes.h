#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

// The plain values that cross between the cabinet and the host, the lobby and the games.

namespace Pelzo {

/// A standard button goes by the name of its type. A `Custom` one has a name of its own.
BOOST_DEFINE_ENUM_CLASS(DashButtonType, Custom, DecreaseBet, IncreaseBet, Info, MaxBet, NextBetUnlock, Spin)

/// The places on the dash that a game may ask for.
BOOST_DEFINE_ENUM_CLASS(CustomDashPositions, Spin, MaxBet, IncreaseBet, DecreaseBet, GameRules)

/// Tells apart those who drive the dash's buttons.
enum class LayerId {};
inline constexpr LayerId CabinetLayerCategory{0};
inline constexpr LayerId GameLayerCategory{1};

enum class GameWindowSize { FullScreen, Windowed };

/// The texts of the dash whose fonts the host sets.
enum class DashTextField {
  BetMeter,
  MaxBetTooltipCoinAmount,
  MaxBetTooltipDescription,
  NextBetStopTooltipCoinAmount,
  NextBetStopTooltipDescription,
  ProgressiveQualiyToastCoinAmount,
  ProgressiveQualiyToastDescription,
  WinMeter,
  WinMeterSubMesh,
};

/// The bet as the dash shows it.
struct DashConfiguration {
  bool AutoPlayEnabled = false;
  int BetIndex = 0;
  bool FreePlay = false;
  bool IsMaxBet = false;
  int PaylineCount = 0;
  /// With the premium of the casino's jackpot, where that applies.
  std::int64_t TotalWager = 0;
  std::int64_t WagerPerLine = 0;
};

/// Who makes the next move on the dash.
enum class Turn {
  Nobody,  ///< A spin runs, or the game has disabled the dash.
  Player,
  Game,  ///< Auto-play, free games, a bonus or a change of scene goes on from here.
};

/// What a game tells the dash about a spin.
struct SpinResult {
  /// Of the whole round so far, such as a run of free games.
  std::int64_t TotalWinnings = 0;
  std::int64_t SpinWinnings = 0;
  /// The next spin costs nothing and keeps the bet.
  bool FreePlay = false;
  /// The tier of the roll-up, from 1 to 5. Any other value means the smallest.
  int WinThreshold = 0;

  bool operator==(const SpinResult&) const = default;
};

}  // namespace Pelzo
