#include "bonuses/shared/PressToStartController.h"

#include "engine/flow/skipping/TapInCameras.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {
namespace {

/// In which the player can read what is to come.
constexpr float SecondsInAutoPlay = 5;

}  // namespace

PELZO_REGISTER(PressToStartController);

void PressToStartController::Describe(Description<PressToStartController>& d) {
  d.Field("inputCameras", &PressToStartController::inputCameras)
      .Field("fastForwardMediaComponents", &PressToStartController::fastForwardMediaComponents);
}

PressToStartController::PressToStartController() {
  casinoSpinButton.PressedEvent += {this, &PressToStartController::InputFound};
}

float PressToStartController::SecondsToAutoStart(float byHand) {
  const bool inAutoPlay = Instance<ICabinetManager>().GetCurrentDashConfiguration().AutoPlayChosen;
  return inAutoPlay ? std::min(SecondsInAutoPlay, byHand) : byHand;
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
