/*
 * Builds a `Sequencer` from the configured entries and runs it as one step.
 */
#include "engine/flow/sequencers/DelayController.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayController);

void DelayController::Describe(Description<DelayController>& d) {
  d.Field("delayElements", &DelayController::delayElements)
      .Field("useLegacyWaitBehavior", &DelayController::useLegacyWaitBehavior);
}

void DelayController::InterruptReset(bool callDelayFinished) {
  if (awakeCalled) FlowStep::InterruptReset(callDelayFinished);
}

// The chain is built on first use and then kept, so later changes to `delayElements` do not reach
// it. An interrupt may be that first use, and it then still finds the steps to put in their end
// states.
Sequencer& DelayController::Chain() {
  if (chain) return *chain;
  chain.emplace().barrier = useLegacyWaitBehavior ? Sequencer::Barrier::AllStarted : Sequencer::Barrier::ClosingStep;
  for (const ChainEntry& entry : delayElements) chain->AddDelayElement(entry.delayElement, entry.waitForActiveDelays);
  return *chain;
}

}  // namespace Pelzo::Games
