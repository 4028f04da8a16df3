/*
 * Steps steered by a condition: one performs its step or goes straight to its end state, one
 * chooses between two branches, and one waits until the condition passes. All three ask the
 * condition at the moment they are performed. After that they differ: the choosing step remembers
 * its answer for a later interrupt, while the waiting one listens for changes.
 */
#include "engine/flow/structure/ConditionalSteps.h"

namespace Pelzo::Games {

PELZO_REGISTER(ConditionalDelayElement);
PELZO_REGISTER(PassFailConditionalDelayElement);
PELZO_REGISTER(DelayedWaitForCondition);

void ConditionalDelayElement::Describe(Description<ConditionalDelayElement>& d) {
  d.Field("conditionComponent", &ConditionalDelayElement::condition)
      .Field("delayElementComponent", &ConditionalDelayElement::delayElement)
      .Field("checkConditionInInterrupt", &ConditionalDelayElement::checkConditionInInterrupt);
}

void ConditionalDelayElement::Perform() {
  if (!condition.Passes()) return FinishAtEndState();
  FinishWith(delayElement);
}

void ConditionalDelayElement::PassInterruptOn(bool callDelayFinished) {
  // With the check on, the condition is asked anew here. A step begun while it passed is therefore
  // left alone if it fails by now.
  if (!checkConditionInInterrupt || condition.Passes()) delayElement.Interrupt(callDelayFinished);
}

void PassFailConditionalDelayElement::Describe(Description<PassFailConditionalDelayElement>& d) {
  d.Field("checkConditionInterrupt", &PassFailConditionalDelayElement::checkConditionInterrupt)
      .Field("condition", &PassFailConditionalDelayElement::condition)
      .Field("passFlow", &PassFailConditionalDelayElement::passFlow)
      .Field("failFlow", &PassFailConditionalDelayElement::failFlow);
}

void PassFailConditionalDelayElement::Perform() {
  // The answer is kept so that an interrupt finds the branch that was started, even if the
  // condition has changed since. Begun with true and interrupted while the condition fails,
  // `passFlow` is still the one interrupted.
  passedOnPerform = condition.Passes();
  Branch(*passedOnPerform).Perform(WhileThisRuns({this, &PassFailConditionalDelayElement::BranchFinished}));
}

void PassFailConditionalDelayElement::Interrupt() {
  // Empty means that no branch is under way. Only then may the condition be asked again, and
  // without `checkConditionInterrupt` neither branch is touched.
  std::optional<bool> passed = std::exchange(passedOnPerform, std::nullopt);
  if (!passed && checkConditionInterrupt) passed = condition.Passes();
  if (passed) Branch(*passed).Interrupt(false);
}

void PassFailConditionalDelayElement::BranchFinished() {
  // Cleared before finishing, because whoever is told may perform this step again and store a new
  // answer.
  passedOnPerform.reset();
  Finish();
}

void DelayedWaitForCondition::Describe(Description<DelayedWaitForCondition>& d) {
  d.Field("conditional", &DelayedWaitForCondition::conditional);
}

void DelayedWaitForCondition::Perform() {
  // A condition that passes already might announce no further change, so waiting for the event
  // alone could hang.
  if (conditional.Passes()) return Finish();
  whileRunning.Add(conditional->ConditionChangedEvent, {this, &DelayedWaitForCondition::OnConditionChanged});
}

void DelayedWaitForCondition::OnConditionChanged(bool passes) {
  if (passes) Finish();
}

}  // namespace Pelzo::Games
