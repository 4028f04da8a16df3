/*
 * Writes the total bonus win and plays one of two screens, finishing when that screen does.
 * currentDelayElement remembers the choice so that an interrupt reaches the right one.
 */
#include "bonuses/freegames/SummaryScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(SummaryScreenController);

void SummaryScreenController::Describe(Description<SummaryScreenController>& d) {
  using Self = SummaryScreenController;
  d.Field("creditWinnerComponent", &Self::creditWinnerComponent)
      .Field("bonusCompleteComponent", &Self::bonusCompleteComponent)
      .Field("totalWinText", &Self::totalWinText)
      .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required);
}

void SummaryScreenController::Perform() {
  const std::int64_t win = FreeGamesData().TotalBonusWin;
  WriteCoins(totalWinText, win);
  currentDelayElement = win != 0 ? creditWinnerComponent : bonusCompleteComponent;
  currentDelayElement.Perform(WhileThisRuns({this, &SummaryScreenController::FinishAtEndState}));
}

void SummaryScreenController::PassInterruptOn(bool callDelayFinished) {
  // Forgets the screen before interrupting it, so that nothing called from there finds it still
  // set.
  std::exchange(currentDelayElement, nullptr).Interrupt(callDelayFinished);
}

}  // namespace Pelzo::Games
