/*
 * Adds to a chain of steps a routine that watches a condition and, when it passes, starts the
 * chain again for the same caller.
 */
#include "engine/flow/triggers/RestartableDelayController.h"

namespace Pelzo::Games {

PELZO_REGISTER(RestartableDelayController);

void RestartableDelayController::Describe(Description<RestartableDelayController>& d) {
  d.Base<DelayController>().Field("conditionComponent", &RestartableDelayController::condition);
}

void RestartableDelayController::PerformDelayAction(DelayFinished delayFinished) {
  if (condition) Run(monitor, MonitorCondition(delayFinished));
  DelayController::PerformDelayAction(std::move(delayFinished));
}

Routine RestartableDelayController::MonitorCondition(DelayFinished delayAction) {
  co_await Until([this] { return condition && condition.Passes(); });
  // The run under way is dropped without telling the caller, who is passed on to the new one.
  InterruptReset(false);
  // This call also begins a new monitor, which keeps the watch going from one run to the next.
  PerformDelayAction(delayAction);
}

}  // namespace Pelzo::Games
