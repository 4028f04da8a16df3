/*
 * Plays a list of sounds in one routine, which loads them all first and then waits out each length
 * in turn.
 */
#include "engine/flow/audio/DelayedSequentialAudio.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedSequentialAudio);

void DelayedSequentialAudio::Describe(Description<DelayedSequentialAudio>& d) {
  d.Field("audioClips", &DelayedSequentialAudio::audioClips).Field("loop", &DelayedSequentialAudio::loop);
}

void DelayedSequentialAudio::Cleanup() {
  Abandon();
  playback.Stop();
}

void DelayedSequentialAudio::Perform() {
  // An empty list must not get past here: with `loop` set, a pass over it would never reach a
  // `co_await`.
  if (audioClips.empty() || !IsSwitchedOn()) return Finish();
  if (!IsWorking()) FinishAtEndStateAfter(PlayAudio());
}

Routine DelayedSequentialAudio::PlayAudio() {
  const double performedAt = Time().Scaled();
  audioClips.Load();
  co_await audioClips.Ready();
  // The time spent on loading is made up for at the end of the first pass.
  double lateBy = Time().Scaled() - performedAt;
  do {
    for (std::size_t i = 0; i < audioClips.size(); ++i) {
      playback = audioClips[i].Play();
      // Sounds of 2 and 3 seconds that took 0.5 to load wait 2 and then 2.5. The exchange leaves 0
      // behind, so later passes run at full length.
      const double seconds = audioClips[i].Length() - (i + 1 == audioClips.size() ? std::exchange(lateBy, 0) : 0);
      co_await Seconds(seconds);
    }
  } while (loop);
}

}  // namespace Pelzo::Games
