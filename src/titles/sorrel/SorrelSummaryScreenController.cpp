#include "titles/sorrel/SorrelSummaryScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelSummaryScreenController);

void SorrelSummaryScreenController::Describe(Description<SorrelSummaryScreenController>& d) {
  d.Base<SummaryScreenController>().Field("totalWinTexts", &SorrelSummaryScreenController::totalWinTexts);
}

void SorrelSummaryScreenController::PerformDelayAction(DelayFinished delayFinished) {
  // An interrupt that is still held was meant for the run before.
  firstSecond.Stop();
  AllowInterrupts();

  WriteCoins(totalWinTexts, FreeGamesData().TotalBonusWin);
  if (IsSwitchedOn()) {
    canBeInterrupted = false;
    firstSecond = After(1, {this, &SorrelSummaryScreenController::AllowInterrupts});
  }
  SummaryScreenController::PerformDelayAction(std::move(delayFinished));
}

void SorrelSummaryScreenController::InterruptReset(bool callDelayFinished) {
  if (canBeInterrupted) return SummaryScreenController::InterruptReset(callDelayFinished);
  heldInterrupt = callDelayFinished && heldInterrupt.value_or(true);
}

void SorrelSummaryScreenController::AllowInterrupts() {
  canBeInterrupted = true;
  if (const auto held = std::exchange(heldInterrupt, std::nullopt)) InterruptReset(*held);
}

void SorrelSummaryScreenController::DisableStep() {
  if (!App().IsQuitting()) AllowInterrupts();
  SummaryScreenController::DisableStep();
}

}  // namespace Pelzo::Games
