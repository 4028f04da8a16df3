#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>
#include <string>
#include <string_view>

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(ProgressiveTriggerType, GameTriggered, CasinoTriggered)

/// A linked jackpot is shared by all players and grows by itself. A personal one grows with this player's spins.
BOOST_DEFINE_ENUM_CLASS(ProgressiveRollupType, Unknown, Linked, Personal)

// Two bet stops that move: whatever registers under them follows the highest bet, or the one on the dash.
inline constexpr int MAX_BET_STOP_INDEX = -1;
inline constexpr int CURRENT_BET_STOP_INDEX = -2;

/// The key of one level's value at one bet stop. It lives in memory only.
int GetProgressiveIdentifier(std::string_view game, std::string_view level, ProgressiveTriggerType trigger,
                             int betStop);

/// The key of the same level at another stop.
int ChangeProgressiveIdentifierBetStop(int identifier, int previousBetStop, int newBetStop);

/// Whatever shows a jackpot's value. It must not register or unregister anything from inside these calls.
class IProgressiveMeter {
 public:
  /// The final amount of a pool that grows without end.
  static constexpr std::int64_t OpenEnded = -1;

  virtual ~IProgressiveMeter() = default;

  /// The value has jumped.
  virtual void SetMeter(std::int64_t resetAmount) = 0;
  /// Called in every frame in which the value moves.
  virtual void ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) = 0;
};

class IProgressiveAvailability {
 public:
  virtual ~IProgressiveAvailability() = default;

  /// Whether the jackpot can be won at the bet that the listener follows.
  virtual void SetAvailability(bool available) = 0;
};

/// A jackpot that this player has won.
struct IProgressiveHit {
  ProgressiveTriggerType TriggerType = ProgressiveTriggerType::GameTriggered;
  /// The level's.
  std::string Name;
  ProgressiveRollupType RollupType = ProgressiveRollupType::Unknown;
  std::int64_t Amount = 0;

  bool operator==(const IProgressiveHit&) const = default;
};

}  // namespace Pelzo
