/*
 * Ties steps to the ends of win roll-ups, as the cabinet manager reports them. The controller
 * simply performs its step at each end that counts. The element works from memory: performed after
 * an end, it goes on at once, and otherwise it leaves a mark for the completion handler to pick
 * up.
 */
#include "engine/flow/triggers/RollupTriggers.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {
namespace {

bool Counts(RollupFinishedConditions condition, bool interrupted) {
  using enum RollupFinishedConditions;
  // An interrupted roll-up thus counts for `All` and `Interrupted`, but not for `NotInterrupted`.
  return condition == All || condition == (interrupted ? Interrupted : NotInterrupted);
}

}  // namespace

PELZO_REGISTER(RollupCompleteDelayController);
PELZO_REGISTER(RollupCompleteDelayElement);

void RollupCompleteDelayController::Describe(Description<RollupCompleteDelayController>& d) {
  d.Field("rollupFinishedComponent", &RollupCompleteDelayController::rollupFinishedDelay)
      .Field("rollupFinishedCondition", &RollupCompleteDelayController::rollupFinishedCondition);
}

void RollupCompleteDelayController::WakeStep() {
  Instance<ICabinetManager>().WinRollupCompleteEvent += {this, &RollupCompleteDelayController::RollupCompleteHandler};
}

void RollupCompleteDelayController::RollupCompleteHandler(bool rollupInterrupted) {
  if (Counts(rollupFinishedCondition, rollupInterrupted)) rollupFinishedDelay.Perform();
}

void RollupCompleteDelayElement::Describe(Description<RollupCompleteDelayElement>& d) {
  d.Field("rollupCompleteDelay", &RollupCompleteDelayElement::rollupCompleteDelay)
      .Field("rollupFinishedCondition", &RollupCompleteDelayElement::rollupFinishedCondition);
}

void RollupCompleteDelayElement::WakeStep() {
  ICabinetManager& cabinet = Instance<ICabinetManager>();
  cabinet.WinRollupStartedEvent += {this, &RollupCompleteDelayElement::RollupStartedHandler};
  cabinet.WinRollupCompleteEvent += {this, &RollupCompleteDelayElement::RollupCompleteHandler};
  hearsCabinet = true;
}

void RollupCompleteDelayElement::Perform() {
  // Before waking, no handler is attached, and a wait begun now might never be ended.
  if (!hearsCabinet) return Finish();
  // An end is not used up here: until the next roll-up starts, each call goes straight on with the
  // same verdict.
  if (rollupComplete) return ExecuteDelay();
  waitingOnRollupToPerform = true;
}

void RollupCompleteDelayElement::RollupCompleteHandler(bool rollupInterrupted) {
  // The verdict is stored before `ExecuteDelay` reads it, and stays for a call that comes after
  // the end.
  conditionPasses = Counts(rollupFinishedCondition, rollupInterrupted);
  rollupComplete = true;
  // Taking the mark away first means that one waiting call leads to one execution, even if several
  // roll-ups end after it.
  if (std::exchange(waitingOnRollupToPerform, false)) ExecuteDelay();
}

void RollupCompleteDelayElement::ExecuteDelay() {
  // An end that does not count still finishes the step, so a chain that waits for it is not held
  // up.
  if (!conditionPasses) return Finish();
  FinishWith(rollupCompleteDelay);
}

}  // namespace Pelzo::Games
