#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/sequencers/ChainEntry.h"
#include "engine/flow/sequencers/Sequencer.h"

namespace Pelzo::Games {

/// A chain that leaves out the steps whose condition fails when it is performed. A step's condition is the first on
/// the step's object.
class ConditionalDelayController : public FlowStep {
 public:
  static void Describe(Description<ConditionalDelayController>& d);

  /// A running chain ends first, and its caller is told so.
  void PerformDelayAction(DelayFinished delayFinished = {}) override;

 protected:
  void Perform() override;
  void Interrupt() override { chain.InterruptReset(false); }

 private:
  std::vector<ChainEntry> delays;

  Sequencer chain;
};

}  // namespace Pelzo::Games
