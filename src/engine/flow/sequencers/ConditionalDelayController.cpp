#include "engine/flow/sequencers/ConditionalDelayController.h"

namespace Pelzo::Games {
namespace {

bool PassesItsCondition(const DelayObject& step) {
  const auto* component = dynamic_cast<const Component*>(step.Get());
  return ConditionObject(component ? component->Owner().Find<IConditional>() : nullptr).Passes();
}

}  // namespace

PELZO_REGISTER(ConditionalDelayController);

void ConditionalDelayController::Describe(Description<ConditionalDelayController>& d) {
  d.Field("delays", &ConditionalDelayController::delays);
}

void ConditionalDelayController::PerformDelayAction(DelayFinished delayFinished) {
  chain.ClearDelayElements();
  FlowStep::PerformDelayAction(std::move(delayFinished));
}

void ConditionalDelayController::Perform() {
  // The caller that was told of its run's end may have begun the next already. This one then joins it.
  if (!chain.SequenceRunning()) {
    chain.ClearDelayElements();
    for (const ChainEntry& entry : delays) {
      if (PassesItsCondition(entry.delayElement)) chain.AddDelayElement(entry.delayElement, entry.waitForActiveDelays);
    }
  }
  FinishWith(chain);
}

}  // namespace Pelzo::Games
