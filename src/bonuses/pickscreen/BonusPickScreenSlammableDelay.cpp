/*
 * Runs a step that the player can cut short with a dash button, and skips it from the start if a
 * skip is already under way. A normal end goes through WindUp, which settles the button and the
 * skip flag, and then Finish. The flag is the one in BonusPickScreenSceneController, shared with
 * the pick screens.
 */
#include "bonuses/pickscreen/BonusPickScreenSlammableDelay.h"

#include "bonuses/pickscreen/BonusPickScreenSceneController.h"

namespace Pelzo::Games {

PELZO_REGISTER(BonusPickScreenSlammableDelay);

void BonusPickScreenSlammableDelay::Describe(Description<BonusPickScreenSlammableDelay>& d) {
  using Step = BonusPickScreenSlammableDelay;
  d.Field("delay", &Step::delay)
      .Field("slamButton", &Step::slamButton)
      .Field("resetSlammed", &Step::resetSlammed)
      .Field("maintainControl", &Step::maintainControl)
      .Field("releaseWhenDisabled", &Step::releaseWhenDisabled)
      .Field("disableOnRelease", &Step::disableOnRelease)
      .Field("releaseMediaComponents", &Step::releaseMediaComponents)
      .Field("slamCleanup", &Step::slamCleanup);
}

void BonusPickScreenSlammableDelay::Perform() {
  // The button is taken first, or a step that finishes at once would leave it taken.
  if (slamButton) {
    // An earlier step with maintainControl may still hold the button, so it is released before
    // being taken anew.
    slamButton->ReleaseControl();
    slamButton->TakeControl(true);
    whileRunning.Add(slamButton->ButtonPressedEvent, {this, &BonusPickScreenSlammableDelay::Slam});
    controlsButton = true;
  }
  delay.Perform(WhileThisRuns({this, [this] { WindUp(), Finish(); }}));
  // The delay may have finished inside Perform. Without the first check, Slam would then set the
  // flag again after WindUp had reset it.
  if (IsRunning() && BonusPickScreenSceneController::Slammed()) Slam();
}

void BonusPickScreenSlammableDelay::Interrupt() {
  // With false the delay does not report its end, so WindUp has to be called here.
  delay.Interrupt(false);
  WindUp();
}

void BonusPickScreenSlammableDelay::DisableStep() {
  if (releaseWhenDisabled && controlsButton && slamButton) ReleaseButton();
}

void BonusPickScreenSlammableDelay::Slam() {
  BonusPickScreenSceneController::BeginSlam();
  CleanUpAfter(slamCleanup);
  FinishAtEndState();
}

void BonusPickScreenSlammableDelay::WindUp() {
  // With maintainControl, controlsButton stays true, so that DisableStep can still release the
  // button later.
  if (controlsButton && !maintainControl) {
    if (releaseMediaComponents) slamButton->ReskinButton(releaseMediaComponents);
    ReleaseButton();
  }
  if (resetSlammed) BonusPickScreenSceneController::EndSlam();
}

void BonusPickScreenSlammableDelay::ReleaseButton() {
  // Naming the base class calls its Enable directly and passes by any override in the textured
  // button.
  if (disableOnRelease) slamButton->DashButtonController::Enable(false);
  slamButton->ReleaseControl();
  controlsButton = false;
}

}  // namespace Pelzo::Games
