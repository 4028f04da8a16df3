/*
 * Loads a sound, plays it and holds the step open, with two routines: `starting` waits for the
 * data and begins the playback, the other waits for the planned end.
 */
#include "engine/flow/audio/DelayedAudio.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedAudio);

void DelayedAudio::Describe(Description<DelayedAudio>& d) {
  d.Field("audioClip", &DelayedAudio::audioClip)
      .Field("loop", &DelayedAudio::loop)
      .Field("volumeLevel", &DelayedAudio::volumeLevel)
      .Field("useDefaultPlaybackParameters", &DelayedAudio::useDefaultPlaybackParameters);
}

void DelayedAudio::Cleanup() {
  Abandon();
  starting.Stop();
  playback.Stop();
}

void DelayedAudio::Perform() {
  if (IsWorking()) return;
  if (!audioClip || !IsSwitchedOn() || IsPlaying()) return Finish();
  Run(starting, PlayWhenLoaded());
  // The end is fixed before loading: a sound of 3 seconds performed at 10 ends at 13, so a load of
  // 1 second leaves 2 to wait.
  FinishAtEndStateAfter(WaitOut(Time().Scaled() + (loop ? 0 : audioClip.Length())));
}

void DelayedAudio::Interrupt() {
  // The regular finish comes through here too, so a sound that began late is cut at its planned
  // end.
  if (!loop) Cleanup();
}

Routine DelayedAudio::PlayWhenLoaded() {
  audioClip.Load();
  co_await audioClip.Ready();
  playback = audioClip.Play({.volume = useDefaultPlaybackParameters ? volumeLevel : 1, .loop = loop});
}

Routine DelayedAudio::WaitOut(double endsAt) {
  if (starting.IsRunning()) co_await starting;
  if (endsAt > Time().Scaled()) co_await Seconds(endsAt - Time().Scaled());
}

}  // namespace Pelzo::Games
