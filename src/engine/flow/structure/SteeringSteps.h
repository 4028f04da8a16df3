#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Starts a step and does not wait for it. An interrupt still reaches it.
class NoWaitDelay : public InstantStep {
 public:
  static void Describe(Description<NoWaitDelay>& d) { d.Field("delay", &NoWaitDelay::delay); }

 protected:
  void Act() override { delay.Perform(); }
  void PassInterruptOn(bool callDelayFinished) override { delay.Interrupt(callDelayFinished); }

 private:
  DelayObject delay;
};

/// Waits for one step and then starts another. That one is also started by every interrupt, even of an idle step.
class DelayCompleteAction : public FlowStep {
 public:
  static void Describe(Description<DelayCompleteAction>& d);

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  void OnPerformDelayComplete();

  DelayObject performDelay;
  DelayObject completeDelay;
};

/// Interrupts other steps.
class DelayedInterrupt : public InstantStep {
 public:
  static void Describe(Description<DelayedInterrupt>& d);

 protected:
  void Act() override;

 private:
  std::vector<DelayObject> targetObjects;
  /// Lets the chains that wait for them go on.
  bool callDelayFinishedOnPerform = false;
};

/// Ends what other steps have left running, such as loops.
class CleanupElement : public InstantStep {
 public:
  static void Describe(Description<CleanupElement>& d);

 protected:
  void Act() override;
  void Interrupt() override;

 private:
  /// One more target, after the others.
  Ref<ICleanup> doNotUse;
  std::vector<Ref<ICleanup>> targetObjects;
  bool performCleanupInInterrupt = false;
};

}  // namespace Pelzo::Games
