#pragma once

#include <optional>

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Performs a step if a condition passes. If it fails, the step is interrupted instead.
class ConditionalDelayElement : public FlowStep {
 public:
  static void Describe(Description<ConditionalDelayElement>& d);

 protected:
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;

 private:
  ConditionObject condition;
  DelayObject delayElement;
  /// Keeps every interrupt from the step while the condition fails, so that it does not show its end state then.
  bool checkConditionInInterrupt = false;
};

/// Performs one of two steps, as a condition stands at that moment.
class PassFailConditionalDelayElement : public FlowStep {
 public:
  static void Describe(Description<PassFailConditionalDelayElement>& d);

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  const DelayObject& Branch(bool passed) const { return passed ? passFlow : failFlow; }
  void BranchFinished();

  /// An interrupt that finds it idle goes to the branch that the condition selects then.
  bool checkConditionInterrupt = false;
  ConditionObject condition;
  DelayObject passFlow;
  DelayObject failFlow;

  std::optional<bool> passedOnPerform;
};

/// Waits until a condition passes.
class DelayedWaitForCondition : public FlowStep {
 public:
  static void Describe(Description<DelayedWaitForCondition>& d);

  const ConditionObject& Conditional() const { return conditional; }

 protected:
  void Perform() override;

 private:
  void OnConditionChanged(bool passes);

  ConditionObject conditional;
};

}  // namespace Pelzo::Games
