/*
 * Cross-fades between two clips. Perform notes which playbacks of the old one exist, CrossFade
 * ramps both sounds, and Interrupt sets the end state. Cleanup, Interrupt and DisableStep go
 * through StopFades before they settle the new sound, so that no ramp is left to change its volume
 * afterwards.
 */
#include "engine/slot/audio/DelayedCrossfadeAudio.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedCrossfadeAudio);

void DelayedCrossfadeAudio::Describe(Description<DelayedCrossfadeAudio>& d) {
  d.Field("crossFadeTime", &DelayedCrossfadeAudio::crossFadeTime)
      .Field("fadeFromAudioClip", &DelayedCrossfadeAudio::fadeFromAudioClip)
      .Field("fadeToAudioClip", &DelayedCrossfadeAudio::fadeToAudioClip)
      .Field("elementsToCleanUp", &DelayedCrossfadeAudio::elementsToCleanUp);
}

void DelayedCrossfadeAudio::Cleanup() {
  Abandon();
  StopFades();
  // If the fade-out cannot run, the elements are still cleaned up, at once.
  if (!Run(FadeOutAndCleanUp())) CleanUpElements();
}

void DelayedCrossfadeAudio::Perform() {
  if (IsWorking()) return;
  fadingFrom = GameLayerAudio::AllOf(fadeFromAudioClip);
  FinishAtEndStateAfter(CrossFade());
}

void DelayedCrossfadeAudio::Interrupt() {
  // A skip may come before the fade has begun.
  fadingFrom = GameLayerAudio::AllOf(fadeFromAudioClip);
  StopFades();
  fadingTo.SetVolume(1);
  CleanUpElements();
}

void DelayedCrossfadeAudio::DisableStep() {
  StopFades();
  fadingTo.Stop();
}

Routine DelayedCrossfadeAudio::CrossFade() {
  // These ramps begin before the load is awaited, so a slow load does not hold them up. With 0.5,
  // a volume moves by 0.5 a second for 0.5 seconds: from 1 it reaches 0.75, and the end state does
  // the rest.
  for (const AudioPlayback& playback : fadingFrom) Run(RampVolume(playback, 0, crossFadeTime));
  // A scene that performs this as it is shown has not had a frame to load the sound in.
  fadeToAudioClip.Load();
  co_await fadeToAudioClip.Ready();
  fadingTo = fadeToAudioClip.Play({.volume = 0});
  Run(RampVolume(fadingTo, 1, crossFadeTime));
  co_await Seconds(crossFadeTime);
}

Routine DelayedCrossfadeAudio::FadeOutAndCleanUp() {
  // A copy, since a new performance may put another sound in `fadingTo` while this one fades.
  const AudioPlayback playback = fadingTo;
  if (playback.IsPlaying()) co_await RampVolume(playback, 0, crossFadeTime);
  playback.Stop();
  CleanUpElements();
}

void DelayedCrossfadeAudio::StopFades() {
  StopRoutines();
  for (const AudioPlayback& playback : std::exchange(fadingFrom, {})) playback.Stop();
}

void DelayedCrossfadeAudio::CleanUpElements() {
  for (const Ref<Object>& object : elementsToCleanUp) {
    if (!object) continue;
    for (ICleanup* element : object->FindAll<ICleanup>()) {
      // Cleaning itself up would fade out the very sound that it has just brought in.
      if (element != this) element->Cleanup();
    }
  }
}

}  // namespace Pelzo::Games
