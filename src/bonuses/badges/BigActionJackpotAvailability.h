#pragma once

#include "progressives/meters/ProgressiveMeterBase.h"

namespace Pelzo::Games {

/// Follows whether a jackpot can be won at a bet, while it is enabled.
class BigActionJackpotAvailability : public Component, public IProgressiveAvailability {
 public:
  static void Describe(Description<BigActionJackpotAvailability>& d);

  /// Raised with every change, and with the game's first bet.
  Event<> AvailabilityUpdatedEvent;

  bool Available() const { return available; }
  void SetAvailability(bool nowAvailable) override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  void OnFirstBet();

  std::string progressiveName;
  ProgressiveTriggerType triggerType = ProgressiveTriggerType::GameTriggered;
  BetLevelType betLevel = BetLevelType::CurrentBet;
  /// For `Fixed`.
  int betStop = 0;

  Subscriptions untilFirstBet;
  int progressiveIdentifier = 0;
  bool available = false;
};

}  // namespace Pelzo::Games
