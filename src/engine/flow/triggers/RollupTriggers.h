#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Which ends of the win meter's roll-up count.
BOOST_DEFINE_ENUM_CLASS(RollupFinishedConditions, All, Interrupted, NotInterrupted)

/// Performs a step whenever a roll-up ends.
class RollupCompleteDelayController : public Component {
 public:
  static void Describe(Description<RollupCompleteDelayController>& d);

 protected:
  void WakeStep() override;

 private:
  void RollupCompleteHandler(bool rollupInterrupted);

  DelayObject rollupFinishedDelay;
  RollupFinishedConditions rollupFinishedCondition = RollupFinishedConditions::All;
};

/// Waits until a roll-up has ended since the last one began, and then for a step if that end counts. An interrupt
/// does not reach the step, nor keep it from being performed when the roll-up ends.
class RollupCompleteDelayElement : public FlowStep {
 public:
  static void Describe(Description<RollupCompleteDelayElement>& d);

 protected:
  void WakeStep() override;
  void Perform() override;

 private:
  void RollupStartedHandler() { rollupComplete = false; }
  void RollupCompleteHandler(bool rollupInterrupted);
  void ExecuteDelay();

  DelayObject rollupCompleteDelay;
  RollupFinishedConditions rollupFinishedCondition = RollupFinishedConditions::All;

  bool hearsCabinet = false;
  bool rollupComplete = false;
  bool conditionPasses = false;
  bool waitingOnRollupToPerform = false;
};

}  // namespace Pelzo::Games
