#pragma once

#include "cabinet/dash/DashController.h"
#include "integration/ICabinetManager.h"

namespace Pelzo {

/// The one place that knows whose turn it is on the dash, and that starts a spin: at a press, or to carry auto-play on.
/// It looks again whenever anything has changed that this depends on, so nobody else has to ask for the next spin.
class TurnKeeper : public Tracked {
 public:
  /// Seconds until a game's auto-play asks again for a spin that was refused.
  static constexpr float RetrySeconds = 0.5f;

  TurnKeeper(ICabinetManager& cabinet, DashController& dash);

  Turn Whose() const;
  bool Transitioning() const { return transitioning; }
  void SetTransitioning(bool on);

  /// For a press. While a spin runs or the dash is held, it does nothing.
  void StartSpin();
  /// The host does not play the spin.
  void RefuseSpin();
  /// The server has played it.
  void SpinAnswered() { awaitsAnswer = false; }
  /// The server has refused it.
  void SpinFailed();
  /// The play is over, as its game says.
  void EnableDash();
  void ForgetGame();

  /// Starts auto-play's next spin if it is due, or else tells whose turn it has become.
  void Update();

 private:
  using DashState = DashController::DashState;

  bool AutoPlayIsDue() const;
  Routine TryAgain();

  ICabinetManager& cabinet;
  Ref<DashController> dash;
  /// A spin has gone out, and the server has yet to answer it.
  bool awaitsAnswer = false;
  bool transitioning = false;
  Turn told = Turn::Player;
  RoutineHandle retry;
};

}  // namespace Pelzo
