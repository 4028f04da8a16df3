#include "bonuses/zorb/DelayedAnimationLength.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedAnimationLength);

void DelayedAnimationLength::Describe(Description<DelayedAnimationLength>& d) {
  d.Field("delayTime", &DelayedAnimationLength::delayTime);
}

void DelayedAnimationLength::Perform() {
  if (!delayTime) return Finish();
  if (!IsWorking()) FinishAfter(Pause(delayTime->Length()));
}

}  // namespace Pelzo::Games
