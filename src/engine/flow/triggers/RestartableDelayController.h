#pragma once

#include "engine/flow/sequencers/DelayController.h"

namespace Pelzo::Games {

/// A chain that starts over in every later frame in which its condition passes, also after it has ended or was
/// interrupted. Its last caller is told of the end of each run.
class RestartableDelayController : public DelayController {
 public:
  static void Describe(Description<RestartableDelayController>& d);

  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  void InterruptReset(bool callDelayFinished) override { FlowStep::InterruptReset(callDelayFinished); }

 private:
  Routine MonitorCondition(DelayFinished delayAction);

  ConditionObject condition;

  RoutineHandle monitor;
};

}  // namespace Pelzo::Games
