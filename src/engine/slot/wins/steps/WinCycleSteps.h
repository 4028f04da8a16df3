#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/wins/IPaylineContainer.h"
#include "engine/slot/wins/ISymbolAnimationController.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

/// Starts the win cycle anew, waits until it has shown one win, and stops it.
class DelayedWinCycleIteration : public FlowStep {
 public:
  static void Describe(Description<DelayedWinCycleIteration>& d);

 protected:
  void Perform() override;

 private:
  void RestartCycle();
  void OnSingleWinCycleIterationComplete();

  Ref<IWinCycleController> winCycleController;
  /// It begins only when the cabinet next enables the dash, as after a popup.
  bool waitForPopup = false;
};

/// Stops the win cycle, and takes its lines, boxes and animations away.
class DelayedInterruptWinCycle : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<DelayedInterruptWinCycle>& d);
  void Cleanup() override {}

 protected:
  void Act() override;

 private:
  Ref<IPaylineContainer> paylineContainer;
  Ref<IWinCycleController> winCycleController;
  Ref<ISymbolAnimationController> symbolAnimationController;
  bool clearWins = true;
};

}  // namespace Pelzo::Games
