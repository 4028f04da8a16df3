/*
 * Requests the whole list, then keeps the step working until that list is ready; Cleanup lets go
 * of the same list.
 */
#include "engine/slot/audio/DelayedLoadAudioClips.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedLoadAudioClips);

void DelayedLoadAudioClips::Describe(Description<DelayedLoadAudioClips>& d) {
  d.Field("clipsToLoad", &DelayedLoadAudioClips::clipsToLoad);
}

void DelayedLoadAudioClips::Perform() {
  clipsToLoad.Load();
  FinishAfter(WaitForClips());
}

Routine DelayedLoadAudioClips::WaitForClips() { co_await clipsToLoad.Ready(); }

}  // namespace Pelzo::Games
