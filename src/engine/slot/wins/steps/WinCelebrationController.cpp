/*
 * Runs a celebration through three phases: idle, playing and stopping. The outro starts once both
 * the timer and a roll-up have reported, in either order, while a slam ends playing or stopping at
 * once.
 */
#include "engine/slot/wins/steps/WinCelebrationController.h"

#include "integration/ICabinetManager.h"
#include "integration/ICasinoManager.h"
#include "runtime/core/Application.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinCelebrationController);

void WinCelebrationController::Describe(Description<WinCelebrationController>& d) {
  using Self = WinCelebrationController;
  d.Field("defaultDuration", &Self::defaultDuration)
      .Field("introFlow", &Self::introFlow)
      .Field("outroFlow", &Self::outroFlow)
      .Field("stopCelebrationFlow", &Self::stopCelebrationFlow)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("reelController", &Self::reelController);
}

void WinCelebrationController::WakeStep() {
  Instance<ICabinetManager>().WinRollupCompleteEvent += {this, [this] { Note(rollupComplete); }};
  Instance<ICasinoManager>().PopupOpenedEvent += {this, &WinCelebrationController::Slam};
  if (gameRulesController) gameRulesController->Opened += {this, &WinCelebrationController::Slam};
  if (reelController) reelController->Reels().AllReelsStarted += {this, &WinCelebrationController::Slam};
}

/// Its timer ends with its scene, and it would still be playing when that comes back.
void WinCelebrationController::DisableStep() {
  if (!App().IsQuitting()) Slam();
}

void WinCelebrationController::Act() {
  // A call during a running celebration, its outro included, is ignored.
  if (phase != Phase::Idle || !IsSwitchedOn()) return;
  phase = Phase::Playing;
  // `Note` also sets its flag while idle, so a roll-up that ended earlier must be forgotten here.
  rollupComplete = timePassed = false;
  // A slam leaves the timer running. With a duration of 5, a celebration slammed after 2 seconds
  // and started again at 3 would otherwise be told at 5 that its time had passed.
  timer.Stop();
  timer = After(defaultDuration, {this, [this] { Note(timePassed); }});
  introFlow.Perform();
}

void WinCelebrationController::Note(bool& happened) {
  happened = true;
  if (phase != Phase::Playing || !timePassed || !rollupComplete) return;
  phase = Phase::Stopping;
  introFlow.Interrupt(false);
  outroFlow.Perform({this, [this] { phase = Phase::Idle; }});
}

void WinCelebrationController::Slam() {
  // The phase is idle before any flow is touched, so a nested or repeated slam does nothing.
  if (std::exchange(phase, Phase::Idle) == Phase::Idle) return;
  introFlow.Interrupt(false);
  outroFlow.Interrupt(false);
  stopCelebrationFlow.Perform();
}

}  // namespace Pelzo::Games
