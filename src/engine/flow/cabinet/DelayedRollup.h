#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Starts the roll-up of the win meter. One that waits for its roll-up also slams it when it is interrupted.
class DelayedRollup : public FlowStep {
 public:
  static void Describe(Description<DelayedRollup>& d);

 protected:
  void Perform() override;
  void Interrupt() override;
  /// It stops listening, so that only an interrupt ends its wait.
  void DisableStep() override { whileRunning.Clear(); }

  /// Call it before starting the roll-up, as one of nothing is complete inside that call.
  void FinishWithTheRollup();

  bool waitForRollup = false;

 private:
  void OnRollupComplete();

  bool rollingUp = false;
};

/// Rolls up at most once for each spin, whoever else starts a roll-up. It never slams.
class DelayedRollupWithChecks : public DelayedRollup, public ICleanup {
 public:
  void Cleanup() override { ClearRollupComplete(); }
  void ClearRollupComplete() { winAnimCompletedForPlay = false; }

 protected:
  void Perform() override;
  void WakeStep() override;
  void DisableStep() override;

 private:
  bool winAnimCompletedForPlay = false;
};

}  // namespace Pelzo::Games
