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

Routine DelayedLoadAudioClips::WaitForClips() {
  while (clipsToLoad.IsPending()) co_await NextFrame();
}

}  // namespace Pelzo::Games
