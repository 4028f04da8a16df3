/*
 * Two flow steps that drive the win cycle from outside. One restarts it and finishes after its
 * first iteration, and the other clears away what it shows.
 */
#include "engine/slot/wins/steps/WinCycleSteps.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedWinCycleIteration);
PELZO_REGISTER(DelayedInterruptWinCycle);

void DelayedWinCycleIteration::Describe(Description<DelayedWinCycleIteration>& d) {
  d.Field("winCycleController", &DelayedWinCycleIteration::winCycleController)
      .Field("waitForPopup", &DelayedWinCycleIteration::waitForPopup);
}

void DelayedWinCycleIteration::Perform() {
  if (!waitForPopup) return RestartCycle();
  whileRunning.Add(Instance<ICabinetManager>().EnablingControlEvent, {this, &DelayedWinCycleIteration::RestartCycle});
}

void DelayedWinCycleIteration::RestartCycle() {
  // Drops the wait for the cabinet, so that its later events do not restart the cycle once more.
  whileRunning.Clear();
  if (!winCycleController) return Finish();
  // Stopped before the subscriptions below, so that nothing the old cycle reports on stopping can
  // end this step.
  winCycleController->StopWinCycle();
  // A cycle without wins reports only its end.
  for (Event<>* done : {&winCycleController->SingleIterationComplete, &winCycleController->WinCycleFinished}) {
    whileRunning.Add(*done, {this, &DelayedWinCycleIteration::OnSingleWinCycleIterationComplete});
  }
  // A cycle that does not start is not waited for.
  if (!winCycleController->StartWinCycle()) Finish();
}

void DelayedWinCycleIteration::OnSingleWinCycleIterationComplete() {
  // Without this the cycle would go on to further wins after the step has finished.
  winCycleController->StopWinCycle();
  Finish();
}

void DelayedInterruptWinCycle::Describe(Description<DelayedInterruptWinCycle>& d) {
  d.Field("paylineContainer", &DelayedInterruptWinCycle::paylineContainer)
      .Field("winCycleController", &DelayedInterruptWinCycle::winCycleController)
      .Field("symbolAnimationController", &DelayedInterruptWinCycle::symbolAnimationController)
      .Field("clearWins", &DelayedInterruptWinCycle::clearWins);
}

// Each reference is optional, and the others are still handled if one is not set. The cycle is
// stopped before its wins are cleared, so that it does not run while they go.
void DelayedInterruptWinCycle::Act() {
  if (paylineContainer) paylineContainer->HideAllPaylines(true);
  if (winCycleController) winCycleController->StopWinCycle();
  if (winCycleController && clearWins) winCycleController->ClearWins();
  if (symbolAnimationController) symbolAnimationController->StopAnimations(false);
}

}  // namespace Pelzo::Games
