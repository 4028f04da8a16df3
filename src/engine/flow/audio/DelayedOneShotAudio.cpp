/*
 * Waits for a sound's data, starts it and finishes, leaving the playback to run on. `starting`
 * covers the time before the sound begins and `playback` the time after, so a cleanup has to stop
 * both.
 */
#include "engine/flow/audio/DelayedOneShotAudio.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedOneShotAudio);

void DelayedOneShotAudio::Describe(Description<DelayedOneShotAudio>& d) {
  d.Field("audioClip", &DelayedOneShotAudio::audioClip)
      .Field("loop", &DelayedOneShotAudio::loop)
      .Field("loadWhenEnabled", &DelayedOneShotAudio::loadWhenEnabled)
      .Field("volumeLevel", &DelayedOneShotAudio::volumeLevel);
}

void DelayedOneShotAudio::Cleanup() {
  starting.Stop();
  playback.Stop();
}

void DelayedOneShotAudio::Perform() {
  if (!audioClip) return Finish();
  // The hold taken on enabling may have been given up since, as `UnloadOneHolderOf` can demand, so
  // it is asked for again.
  if (loadWhenEnabled && IsSwitchedOn()) audioClip.Load();
  Run(starting, PlayWhenLoaded());
  FinishAfter(starting);
}

void DelayedOneShotAudio::EnableStep() {
  if (loadWhenEnabled) audioClip.Load();
}

void DelayedOneShotAudio::DisableStep() {
  // Drops a start that still waits for its data; a sound that has begun plays on.
  starting.Stop();
  audioClip.Unload();
}

Routine DelayedOneShotAudio::PlayWhenLoaded() {
  co_await AsSoonAs([this] { return !MustWait(); });
  playback = audioClip.Play({.volume = volumeLevel, .loop = loop});
}

bool DelayedOneShotAudio::MustWait() const {
  if (loadWhenEnabled) return audioClip.IsPending();
  // A failed load must end the wait as well, because the clip would never show up as loaded.
  const bool failed = audioClip.GetClip()->DataState() == SoundClip::State::Failed;
  return !failed && !GameLayerAudio::Grouping().IsClipLoaded(audioClip.ClipId());
}

}  // namespace Pelzo::Games
