#include "bonuses/zorb/audio/DelayedRandomAudio.h"

#include "bonuses/zorb/audio/DialogOrder.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedRandomAudio);

void DelayedRandomAudio::Describe(Description<DelayedRandomAudio>& d) {
  d.Field("audioClips", &DelayedRandomAudio::audioClips).Field("noRepeats", &DelayedRandomAudio::noRepeats);
}

void DelayedRandomAudio::Cleanup() {
  Abandon();
  playback.Stop();
}

void DelayedRandomAudio::Perform() {
  if (IsWorking()) return;
  if (audioClips.empty() || !std::ranges::all_of(audioClips, &GameClip::IsLoaded)) return Finish();
  last = RandomOtherThan(noRepeats ? last : -1, static_cast<int>(audioClips.size()));
  playback = audioClips[last].Play();
  FinishAtEndStateAfter(Pause(audioClips[last].Length()));
}

}  // namespace Pelzo::Games
