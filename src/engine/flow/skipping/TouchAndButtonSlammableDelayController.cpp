/*
 * Adds a tap to the ways a chain can be slammed: `FrameStep` notes it in `slamInput`, and
 * `LateStep` takes it out and acts on it, so one tap slams once.
 */
#include "engine/flow/skipping/TouchAndButtonSlammableDelayController.h"

#include "engine/flow/skipping/TapInCameras.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Games {

PELZO_REGISTER(TouchAndButtonSlammableDelayController);

void TouchAndButtonSlammableDelayController::Describe(Description<TouchAndButtonSlammableDelayController>& d) {
  d.Base<ButtonSlammableDelayController>()
      .Field("inputCameras", &TouchAndButtonSlammableDelayController::inputCameras)
      .Field("delayInputByFrame", &TouchAndButtonSlammableDelayController::delayInputByFrame);
}

void TouchAndButtonSlammableDelayController::FrameStep() {
  // With presses in two successive frames, only the first can count.
  if (SlamEnabled() && !mouseDownLastFrame && TapInCameras(inputCameras)) {
    slamInput = WhileThisRuns({this, &SlammableDelayController::Slam});
  }
  mouseDownLastFrame = Pointer::Instance().WasPressedThisFrame();
}

void TouchAndButtonSlammableDelayController::LateStep() {
  if (!slamInput) return;
  if (!delayInputByFrame) return slamInput.Take()();
  // The slam is put off through a timer of zero seconds; if the run has ended by then, nothing
  // happens.
  After(0, slamInput.Take());
}

}  // namespace Pelzo::Games
