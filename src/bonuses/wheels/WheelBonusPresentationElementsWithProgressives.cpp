/*
 * Swaps the standard summary for the jackpot's when the wheel stops on wedge 0. Each override does
 * its own part first and then calls the base, which plays the clip, writes the common texts or
 * shows the winning wedge.
 */
#include "bonuses/wheels/WheelBonusPresentationElementsWithProgressives.h"

#include "bonuses/shared/Labels.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelBonusPresentationElementsWithProgressives);

void WheelBonusPresentationElementsWithProgressives::Describe(
    Description<WheelBonusPresentationElementsWithProgressives>& d) {
  using Self = WheelBonusPresentationElementsWithProgressives;
  d.Base<WheelBonusPresentationElements>()
      .Field("progressiveWin_Text", &Self::progressiveWin_Text)
      .Field("progressiveBackgroundObjects", &Self::progressiveBackgroundObjects)
      .Field("standardSummaryObjects", &Self::standardSummaryObjects)
      .Field("progressiveBell", &Self::progressiveBell);
}

void WheelBonusPresentationElementsWithProgressives::UpdateTextAreas() {
  // The base tests for data too, but only for its own labels, so this line needs its own check.
  if (wheelData) WriteCoins(progressiveWin_Text, wheelData->TotalBonusWin);
  WheelBonusPresentationElements::UpdateTextAreas();
}

void WheelBonusPresentationElementsWithProgressives::PlayWinScreenSummary() {
  // The objects are chosen before the fade-in starts, so the wrong summary does not show during
  // it.
  ToggleProgressiveBackground();
  if (IsJackpot()) progressiveBell.PlayWhenLoaded();
  WheelBonusPresentationElements::PlayWinScreenSummary();
}

void WheelBonusPresentationElementsWithProgressives::HandleBaseGameFromBonus() {
  ToggleProgressiveBackground();
  WheelBonusPresentationElements::HandleBaseGameFromBonus();
}

void WheelBonusPresentationElementsWithProgressives::ToggleProgressiveBackground() const {
  // With no jackpot objects set up, the standard ones are left alone; otherwise a stop on wedge 0
  // would hide them with nothing in their place.
  if (progressiveBackgroundObjects.empty()) return;
  SetActive(progressiveBackgroundObjects, IsJackpot());
  SetActive(standardSummaryObjects, !IsJackpot());
}

}  // namespace Pelzo::Games
