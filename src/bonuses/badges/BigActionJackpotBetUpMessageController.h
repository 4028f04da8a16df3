#pragma once

#include "bonuses/badges/BigActionJackpotAvailability.h"
#include "bonuses/badges/BigActionJackpotBetUpMessage.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

/// Shows the scene's invitation to raise the bet again and again, while the game is idle at a bet that cannot win.
class BigActionJackpotBetUpMessageController : public Component {
 public:
  static void Describe(Description<BigActionJackpotBetUpMessageController>& d);

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override { Hide(); }

 private:
  void OnReelsStarted();
  void OnGameRulesOpened();
  void OnIdle();
  void OnAvailabilityUpdated() { IsAvailable() ? Disable() : Enable(); }
  void OnFirstBet();
  void OnDashButtonPressed();

  bool IsAvailable() const { return availabilityMonitor && availabilityMonitor->Available(); }
  /// Begins the showings, if they are due.
  void Enable();
  // Both end them: with the outro, and at once.
  void Disable();
  void Hide();
  void Clear();
  Routine Animate();

  Ref<BigActionJackpotAvailability> availabilityMonitor;
  /// Between two showings. The first comes at once.
  float waitTime = 10;
  /// The first press of one of these ends a showing.
  std::vector<DashButtonType> dashButtonTypes;

  Ref<BigActionJackpotBetUpMessage> message;
  Subscriptions untilFirstBet;
  Subscriptions untilPressed;
  RoutineHandle sequence;
  bool windowShowing = false;
  bool idling = true;
  bool displayOnNextEnable = false;
  bool playedAfterLoad = false;
};

}  // namespace Pelzo::Games
