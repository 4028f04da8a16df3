#include "titles/sorrel/SorrelWheelBonusPresentationElements.h"

#include "runtime/base/Log.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelWheelBonusPresentationElements);

void SorrelWheelBonusPresentationElements::Describe(Description<SorrelWheelBonusPresentationElements>& d) {
  using Self = SorrelWheelBonusPresentationElements;
  d.Base<WheelBonusPresentationElementsWithProgressives>()
      .Field("FreeGames", &Self::freeGamesPanel)
      .Field("freeGamesAwarded", &Self::freeGamesAwarded);
}

void SorrelWheelBonusPresentationElements::StartStep() {
  if (!freeGamesPanel) Log::Error("Please assign an object to FreeGames.");
}

void SorrelWheelBonusPresentationElements::PlayFreeGamesSummaryAnimation() const {
  ShowFreeGames(true);
  StageClip("WinScreenFadeIn").Play();
}

void SorrelWheelBonusPresentationElements::SlamFreeGamesSummaryAnimation() const {
  ShowFreeGames(true);
  StageClip("WinScreenFadeIn").PoseLastFrame();
}

void SorrelWheelBonusPresentationElements::SlamWinScreenSummaryAnimation() const {
  ToggleProgressiveBackground();
  StageClip("WinScreenFadeIn").PoseLastFrame();
}

void SorrelWheelBonusPresentationElements::ShowFreeGames(bool on) const {
  // The jackpot's face may be left from an earlier bonus.
  ToggleProgressiveBackground();
  SetActive(standardSummaryObjects, !on);
  SetActive(freeGamesPanel, on);
}

}  // namespace Pelzo::Games
