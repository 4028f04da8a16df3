#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/game/ReelController.h"
#include "engine/slot/rules/GameRulesController.h"

namespace Pelzo::Games {

/// Starts a celebration that nobody waits for. It lasts for its duration and until the next roll-up has ended, and then
/// has an outro. A popup, the rules, the next spin or a cleanup end it at once, through a flow of its own.
class WinCelebrationController : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<WinCelebrationController>& d);
  void Cleanup() override { Slam(); }

 protected:
  void WakeStep() override;
  void DisableStep() override;
  void Act() override;

 private:
  enum class Phase { Idle, Playing, Stopping };

  void Note(bool& happened);
  void Slam();

  float defaultDuration = 5;
  DelayObject introFlow;
  DelayObject outroFlow;
  DelayObject stopCelebrationFlow;
  Ref<GameRulesController> gameRulesController;
  Ref<ReelController> reelController;

  Phase phase = Phase::Idle;
  RoutineHandle timer;
  bool rollupComplete = false;
  bool timePassed = false;
};

}  // namespace Pelzo::Games
