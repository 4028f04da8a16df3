/*
 * Steps that start, interrupt or clean up others. The instant ones act on their targets without
 * waiting for them, while `DelayCompleteAction` goes on until its first step has ended. Its second
 * step is started from two places, the normal end and the interrupt.
 */
#include "engine/flow/structure/SteeringSteps.h"

namespace Pelzo::Games {

PELZO_REGISTER(NoWaitDelay);
PELZO_REGISTER(DelayCompleteAction);
PELZO_REGISTER(DelayedInterrupt);
PELZO_REGISTER(CleanupElement);

void DelayCompleteAction::Describe(Description<DelayCompleteAction>& d) {
  d.Field("performDelay", &DelayCompleteAction::performDelay)
      .Field("completeDelay", &DelayCompleteAction::completeDelay);
}

void DelayCompleteAction::Perform() {
  // The callback is bound to this run, so an end that comes after an interrupt does not start
  // `completeDelay` once more.
  performDelay.Perform(WhileThisRuns({this, &DelayCompleteAction::OnPerformDelayComplete}));
}

void DelayCompleteAction::Interrupt() {
  // With false the waiting callback is not called, which is why `completeDelay` has to be started
  // here directly.
  performDelay.Interrupt(false);
  completeDelay.Perform();
}

void DelayCompleteAction::OnPerformDelayComplete() {
  // Started without a callback, so this step finishes without waiting for it.
  completeDelay.Perform();
  Finish();
}

void DelayedInterrupt::Describe(Description<DelayedInterrupt>& d) {
  d.Field("targetObjects", &DelayedInterrupt::targetObjects)
      .Field("callDelayFinishedOnPerform", &DelayedInterrupt::callDelayFinishedOnPerform);
}

void DelayedInterrupt::Act() {
  for (const DelayObject& target : targetObjects) target.Interrupt(callDelayFinishedOnPerform);
}

void CleanupElement::Describe(Description<CleanupElement>& d) {
  d.Field("targetObjects", &CleanupElement::targetObjects)
      .Field("doNotUse", &CleanupElement::doNotUse)
      .Field("performCleanupInInterrupt", &CleanupElement::performCleanupInInterrupt);
}

void CleanupElement::Act() {
  CleanUpAfter(targetObjects);
  if (doNotUse) doNotUse->Cleanup();
}

void CleanupElement::Interrupt() {
  // An interrupt does the whole cleanup, `doNotUse` included.
  if (performCleanupInInterrupt) Act();
}

}  // namespace Pelzo::Games
