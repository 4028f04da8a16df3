#include "bonuses/shared/PressToStartController.h"

#include "engine/flow/skipping/TapInCameras.h"

namespace Pelzo::Games {

PELZO_REGISTER(PressToStartController);

void PressToStartController::Describe(Description<PressToStartController>& d) {
  d.Field("inputCameras", &PressToStartController::inputCameras)
      .Field("fastForwardMediaComponents", &PressToStartController::fastForwardMediaComponents);
}

PressToStartController::PressToStartController() {
  casinoSpinButton.PressedEvent += {this, &PressToStartController::InputFound};
}

void PressToStartController::RequestSpinButton(bool requestControl) {
  requestControl ? casinoSpinButton.Take(true, fastForwardMediaComponents) : casinoSpinButton.Release();
}

void PressToStartController::FrameStep() {
  if (lookForInput && TapInCameras(inputCameras)) InputFound();
}

void PressToStartController::InputFound() {
  if (lookForInput) InputReceived();
}

}  // namespace Pelzo::Games
