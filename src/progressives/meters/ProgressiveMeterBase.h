#pragma once

#include "integration/ProgressiveTypes.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// The bet stop that a meter follows.
BOOST_DEFINE_ENUM_CLASS(BetLevelType, CurrentBet, MaxBet, Fixed)

constexpr int BetStopOf(BetLevelType level, int fixedStop) {
  if (level == BetLevelType::Fixed) return fixedStop;
  return level == BetLevelType::MaxBet ? MAX_BET_STOP_INDEX : CURRENT_BET_STOP_INDEX;
}

/// Shows one level of one game, and follows it while it is enabled.
class ProgressiveMeterBase : public Component, public IProgressiveMeter, public IProgressiveAvailability {
 public:
  static void Describe(Description<ProgressiveMeterBase>& d);

  void SetAvailability(bool) override {}

 protected:
  void EnableStep() override { Register(); }
  void DisableStep() override;

  /// Of the level that the fields name now.
  int FetchProgressiveIdentifier() const;
  /// The meter is shown its value inside the call, if that is known.
  void Register();
  /// For a meter inside a game, whose content then needs no game's name.
  void AdoptLoadedGame();

  std::string gameName;
  std::string progressiveName;
  ProgressiveTriggerType triggerType = ProgressiveTriggerType::GameTriggered;

 private:
  BetLevelType betLevel = BetLevelType::CurrentBet;
  /// For `Fixed`.
  int betStop = MAX_BET_STOP_INDEX;
  std::optional<int> registeredAs;
};

/// A meter of the game that was loaded last, whatever its `gameName` says.
template <class Meter>
class InGameMeter : public Meter {
 protected:
  void EnableStep() override {
    this->AdoptLoadedGame();
    Meter::EnableStep();
  }
};

}  // namespace Pelzo
