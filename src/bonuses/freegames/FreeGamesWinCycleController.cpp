/*
 * Presents a retrigger's win on request: the intro plays first, then its routine starts the loop
 * under the same handle. bonusLoopPlaying is set from the start until the stop, so a stop without
 * a start, or a second one, changes nothing.
 */
#include "bonuses/freegames/FreeGamesWinCycleController.h"

namespace Pelzo::Games {

PELZO_REGISTER(FreeGamesWinCycleController);
PELZO_REGISTER(RetriggerWinCycleDelay);

bool FreeGamesWinCycleController::BonusInitiated() {
  UpdateBonusWin();
  return false;
}

RoutineHandle FreeGamesWinCycleController::LoopBonusRetriggerIntro() {
  // The win is updated even if this object is inactive. An empty handle tells the caller that no
  // intro plays.
  bonusLoopPlaying = UpdateBonusWin() && IsActiveAndEnabled();
  if (!bonusLoopPlaying) return {};
  Run(retrigger, LoopBonusRetriggerIntroRoutine());
  return retrigger;
}

Routine FreeGamesWinCycleController::LoopBonusRetriggerIntroRoutine() {
  co_await PlayBonusInitiation(true);
  Run(retrigger, CycleBonusInitiation(false));
}

void FreeGamesWinCycleController::StopBonusRetriggerIntro() {
  if (!std::exchange(bonusLoopPlaying, false)) return;
  // The showing that is under way is a routine of its own, which must end too.
  StopWinCycle();
  if (bonusWin) HideWin(*bonusWin, !bonusWin->scatterPay);
  symbolAnimationController->StopAnimations(false);
}

void RetriggerWinCycleDelay::Describe(Description<RetriggerWinCycleDelay>& d) {
  d.Field("winCycleController", &RetriggerWinCycleDelay::winCycleController, Required);
}

}  // namespace Pelzo::Games
