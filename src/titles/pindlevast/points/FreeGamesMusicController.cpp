/*
 * Waits until the game has loaded and then hands its clip to the shared music controller.
 */
#include "titles/pindlevast/points/FreeGamesMusicController.h"

#include "bonuses/wheels/music/WheelMusicController.h"
#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(FreeGamesMusicController);

void FreeGamesMusicController::Describe(Description<FreeGamesMusicController>& d) {
  d.Field("bonusMusic", &FreeGamesMusicController::bonusMusic);
}

void FreeGamesMusicController::EnableStep() {
  GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, &FreeGamesMusicController::AfterGameLoaded});
}

void FreeGamesMusicController::AfterGameLoaded() {
  // Without a clip the controller is not called, so this component leaves its music as it is.
  if (bonusMusic) WheelMusicController::Instance().PlayMusic(bonusMusic, true, 1);
}

}  // namespace Pelzo::Games
