/*
 * A step that finishes after a settable number of seconds and lets a wait under way begin again
 * with the time now set.
 */
#include "engine/flow/structure/DelayedTime.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedTime);

void DelayedTime::Describe(Description<DelayedTime>& d) { d.Field("delayTime", &DelayedTime::delayTime); }

bool DelayedTime::ChangeDelayTime(float newDelayTime, bool restartActiveDelay) {
  delayTime = newDelayTime;
  // An idle step gives true because its next wait reads the new time anyway.
  return !IsDelaying() || (restartActiveDelay && RestartWaitTime());
}

bool DelayedTime::RestartWaitTime() {
  if (!IsDelaying()) return false;
  FinishAfter(Pause(delayTime));
  return true;
}

void DelayedTime::Perform() {
  if (!IsDelaying()) FinishAfter(Pause(delayTime));
}

}  // namespace Pelzo::Games
