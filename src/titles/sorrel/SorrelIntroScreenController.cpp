#include "titles/sorrel/SorrelIntroScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelIntroScreenController);

void SorrelIntroScreenController::Describe(Description<SorrelIntroScreenController>& d) {
  d.Base<IntroScreenController>().Field("freeGamesAwarded", &SorrelIntroScreenController::freeGamesAwarded);
}

void SorrelIntroScreenController::PlayIntro() {
  IntroScreenController::PlayIntro();
  if (auto* text = dynamic_cast<Component*>(initiatedGamesText.Get())) text->Owner().SetActive(false);
  ShowLabelFor(FreeGamesData().FreeGamesAwarded, freeGamesAwarded);
}

}  // namespace Pelzo::Games
