/*
 * Repeats a single win in a loop whose flag StopBonusCycle clears; the loop tests it only between
 * waits, so a showing under way still runs to its end.
 */
#include "bonuses/shared/TriggerWinCycleController.h"

namespace Pelzo::Games {

PELZO_REGISTER(TriggerWinCycleController);

void TriggerWinCycleController::Describe(Description<TriggerWinCycleController>& d) {
  d.Base<WinCycleController>().Field("animateWithWinName", &TriggerWinCycleController::animateWithWinName);
}

void TriggerWinCycleController::StopBonusCycle() {
  symbolAnimationController->StopAnimations(false);
  playBonusCycle = false;
}

Routine TriggerWinCycleController::CycleBonusInitiation(bool fireEventsOneIteration) {
  for (playBonusCycle = true; playBonusCycle && bonusWin;) {
    // The copy lives across the waits, so the win hidden below is the one that was shown.
    const PatternCycleItem win = *bonusWin;
    ShowWin(win, !win.scatterPay);
    symbolAnimationController->AnimateSymbols(win.symbolLocations, animateWithWinName ? win.name : "");
    HandleWinDisplayEvent(win);
    co_await Seconds(win.animationDuration);

    HideWin(win, !win.scatterPay);
    // If StopBonusCycle came during the wait, it has already stopped the symbols, and something
    // else may be animating them by now.
    if (playBonusCycle) symbolAnimationController->StopAnimations(false);
    co_await EndIteration();
    if (delayBetweenWins > 0) co_await Seconds(delayBetweenWins);
    // The exchange clears the flag, so the first pass is reported once at most.
    if (std::exchange(fireEventsOneIteration, false)) co_await EndFirstPass();
  }
}

}  // namespace Pelzo::Games
