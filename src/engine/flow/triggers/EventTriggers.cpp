/*
 * Components that turn outside events into steps: popups, reel movement, their own enabling, and
 * data that has been handed out. They start their steps without a callback, so nothing here waits
 * for an end. Where an event has a counterpart, such as the reels' stop or the disabling, that one
 * interrupts the step.
 */
#include "engine/flow/triggers/EventTriggers.h"

#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(PopupOpenedDelayController);
PELZO_REGISTER(ReelSpinStartDelayController);
PELZO_REGISTER(ObjectActivatedControlledDelay);
PELZO_REGISTER(AllDataForwardedDelayController);

void PopupOpenedDelayController::Describe(Description<PopupOpenedDelayController>& d) {
  d.Field("popupDelayComponent", &PopupOpenedDelayController::popupDelay)
      .Field("firstPopupOnly", &PopupOpenedDelayController::firstPopupOnly);
}

void PopupOpenedDelayController::WakeStep() {
  ICasinoManager& casino = Instance<ICasinoManager>();
  casino.PopupOpenedEvent += {this, &PopupOpenedDelayController::PopupOpenedHandler};
  // The end of the queue is what makes the controller ready again after a first popup.
  casino.PopupQueueFinishedEvent += {this, &PopupOpenedDelayController::PopupQueueFinishedHandler};
}

void PopupOpenedDelayController::PopupOpenedHandler() {
  // With `firstPopupOnly`, the first popup finds true and leaves false, so a second one in the
  // same queue performs nothing. Without it the flag stays true and every popup counts.
  if (std::exchange(canExecuteDelay, !firstPopupOnly)) popupDelay.Perform();
}

void ReelSpinStartDelayController::Describe(Description<ReelSpinStartDelayController>& d) {
  d.Field("reelController", &ReelSpinStartDelayController::reelController, Required)
      .Field("delay", &ReelSpinStartDelayController::delay);
}

void ReelSpinStartDelayController::StartStep() {
  reelController->Reels().AllReelsStarted += {this, [this] { delay.Perform(); }};
  // Connected once, the pair serves every spin: a step still running when the last reel stops is
  // cut off there.
  reelController->Reels().AllReelsStopped += {this, [this] { delay.Interrupt(false); }};
}

void ObjectActivatedControlledDelay::Describe(Description<ObjectActivatedControlledDelay>& d) {
  d.Field("delayControllerToActivate", &ObjectActivatedControlledDelay::delayControllerToActivate);
}

void AllDataForwardedDelayController::Describe(Description<AllDataForwardedDelayController>& d) {
  d.Field("onAllDataForwardedComponent", &AllDataForwardedDelayController::onAllDataForwarded);
}

}  // namespace Pelzo::Games
