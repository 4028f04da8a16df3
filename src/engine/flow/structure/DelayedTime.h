#pragma once

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Waits for so many seconds, and for a frame at the least. A second caller joins the wait that is under way.
class DelayedTime : public FlowStep {
 public:
  static void Describe(Description<DelayedTime>& d);

  float DelayTime() const { return delayTime; }
  bool IsDelaying() const { return IsWorking(); }
  /// False if a wait goes on with the old time.
  bool ChangeDelayTime(float newDelayTime, bool restartActiveDelay);
  /// Says whether there was a wait to restart.
  bool RestartWaitTime();

 protected:
  void Perform() override;

 private:
  float delayTime = 0;
};

}  // namespace Pelzo::Games
