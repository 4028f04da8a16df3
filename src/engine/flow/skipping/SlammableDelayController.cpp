/*
 * Lets a running chain be ended early, by a call, a tap or the stop of the reels. The natural end
 * and a slam both lead to `FinishAtEndState`, each bound to the current run, so only the first of
 * them counts.
 */
#include "engine/flow/skipping/SlammableDelayController.h"

#include "engine/flow/skipping/TapInCameras.h"

namespace Pelzo::Games {

PELZO_REGISTER(SlammableDelayController);
PELZO_REGISTER(TouchSlammableDelayController);
PELZO_REGISTER(ReelSlammableDelayController);

void SlammableDelayController::Describe(Description<SlammableDelayController>& d) {
  d.Base<DelayController>()
      .Field("onSlamDelayComponent", &SlammableDelayController::onSlamDelay)
      .Field("waitForOnSlamDelay", &SlammableDelayController::waitForOnSlamDelay)
      .Operation("Slam", &SlammableDelayController::Slam);
}

void SlammableDelayController::Slam() {
  if (!Chain().SequenceRunning()) return;
  // Bound before the step performs, so that it belongs to the run that was slammed even if the
  // step ends that run or starts another.
  const Callback<> end = WhileThisRuns({this, &SlammableDelayController::FinishAtEndState});
  if (waitForOnSlamDelay) return onSlamDelay.Perform(end);
  onSlamDelay.Perform();
  end();
}

void SlammableDelayController::Perform() {
  Chain().PerformDelayAction(WhileThisRuns({this, &SlammableDelayController::FinishAtEndState}));
}

void SlammableDelayController::Interrupt() {
  // Unlike in the base, `InterruptReset` is not held back before waking, so the check is made
  // here: a chain that has neither woken nor runs keeps its steps as authored.
  if (HasWoken() || Chain().SequenceRunning()) DelayController::Interrupt();
}

void TouchSlammableDelayController::Describe(Description<TouchSlammableDelayController>& d) {
  d.Base<SlammableDelayController>().Field("inputCameras", &TouchSlammableDelayController::inputCameras);
}

void TouchSlammableDelayController::FrameStep() {
  if (TapInCameras(inputCameras)) Slam();
}

void ReelSlammableDelayController::Describe(Description<ReelSlammableDelayController>& d) {
  d.Base<SlammableDelayController>().Field("reelContainerComponent", &ReelSlammableDelayController::reelContainer,
                                           Required);
}

void ReelSlammableDelayController::WakeStep() {
  SlammableDelayController::WakeStep();
  // Added on waking and kept; reels that stop while the chain is idle change nothing, since `Slam`
  // returns.
  reelContainer->AllReelsStopped += {this, &SlammableDelayController::Slam};
}

}  // namespace Pelzo::Games
