#pragma once

#include "engine/slot/wins/WinCycleController.h"

namespace Pelzo::Games {

/// Cycles a retrigger like any other win, and presents it as a bonus only when it is asked to.
class FreeGamesWinCycleController : public WinCycleController {
 public:
  /// Shows the retrigger's intro, and then its win until it is stopped. Gives the routine of the intro, if there is
  /// one.
  RoutineHandle LoopBonusRetriggerIntro();
  void StopBonusRetriggerIntro();

 protected:
  bool BonusInitiated() override;

 private:
  Routine LoopBonusRetriggerIntroRoutine();

  RoutineHandle retrigger;
  bool bonusLoopPlaying = false;
};

/// Plays the retrigger's intro, and leaves its win looping until it is cleaned up. It also finishes if another spin or
/// a scene that closes cuts the intro off.
class RetriggerWinCycleDelay : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<RetriggerWinCycleDelay>& d);

  void Cleanup() override { winCycleController->StopBonusRetriggerIntro(); }

 private:
  void Perform() override { FinishAfter(winCycleController->LoopBonusRetriggerIntro()); }

  Ref<FreeGamesWinCycleController> winCycleController;
};

}  // namespace Pelzo::Games
