/*
 * Ties a button to the run of a chain: `Perform` takes it and listens for presses, `Interrupt`
 * gives it back, and a press calls `Slam`. The custom button is used if there is one, otherwise
 * the dash control. `slamButtonSetup` says whether the button is held, `slamEnabled` whether it
 * has been enabled for this run.
 */
#include "engine/flow/skipping/ButtonSlammableDelayController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ButtonSlammableDelayController);

void ButtonSlammableDelayController::Describe(Description<ButtonSlammableDelayController>& d) {
  using Self = ButtonSlammableDelayController;
  d.Base<SlammableDelayController>()
      .Field("controlType", &Self::control)
      .Field("customButton", &Self::customButton)
      .Field("enableButtonOnDelayStart", &Self::enableButtonOnDelayStart)
      .Field("guardTime", &Self::guardTime)
      .Field("resetButtonEnabledOnInterrupt", &Self::resetButtonEnabledOnInterrupt)
      .Field("clearGraphicOnRelease", &Self::clearGraphicOnRelease)
      .Field("fastForwardMediaComponents", &Self::fastForwardMediaComponents)
      .Operation("EnableSlam", &Self::EnableSlam);
}

void ButtonSlammableDelayController::EnableSlam() {
  if (!Chain().SequenceRunning()) return;
  slamEnabled = true;
  SetButtonEnabled(true);
}

void ButtonSlammableDelayController::Perform() {
  // A caller that joins a running chain finds the button taken already.
  if (!slamButtonSetup) EnableSlamButton();
  SlammableDelayController::Perform();
}

void ButtonSlammableDelayController::Interrupt() {
  if (slamButtonSetup) ClearSlamButton();
  SlammableDelayController::Interrupt();
}

void ButtonSlammableDelayController::SetButtonEnabled(bool enabled) {
  if (customButton) return customButton.SetEnabled(enabled);
  control.Control().SetEnabled(enabled);
}

void ButtonSlammableDelayController::ResetButtonEnabled() {
  customButton.RestoreEnabled();
  control.RestoreEnabled();
}

void ButtonSlammableDelayController::EnableSlamButton() {
  slamButtonSetup = true;
  slamEnabled = enableButtonOnDelayStart && guardTime <= 0;
  // With a `guardTime` of 0.5 the button is taken disabled and enabled half a second later, if the
  // same run is still on. Without `enableButtonOnDelayStart` no timer is set, and the button stays
  // disabled until `EnableSlam` is called.
  if (enableButtonOnDelayStart && !slamEnabled)
    After(guardTime, WhileThisRuns({this, &ButtonSlammableDelayController::EnableSlam}));
  whileRunning.Add(customButton ? customButton.PressedEvent : control.PressedEvent,
                   {this, &SlammableDelayController::Slam});
  if (customButton) return customButton.Take(slamEnabled);
  control.Take(slamEnabled, fastForwardMediaComponents);
}

void ButtonSlammableDelayController::ClearSlamButton() {
  slamButtonSetup = slamEnabled = false;
  // Comes before either release, while the button is still held.
  if (resetButtonEnabledOnInterrupt) ResetButtonEnabled();
  if (customButton) return customButton.Release();
  control.Release();
  // The custom button has returned by now, so `clearGraphicOnRelease` concerns only the dash
  // control.
  if (!clearGraphicOnRelease) control.Control().ReSkinDirectControl(fastForwardMediaComponents);
}

}  // namespace Pelzo::Games
