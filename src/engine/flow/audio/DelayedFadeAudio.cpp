/*
 * Moves the volume from `startVolume` to `endVolume`, then settles through the interrupt on the
 * end volume and, if asked, stops the sound. The initiating step is the first choice of target;
 * without one, the playbacks of `clipToFade` are used.
 */
#include "engine/flow/audio/DelayedFadeAudio.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedFadeAudio);

void DelayedFadeAudio::Describe(Description<DelayedFadeAudio>& d) {
  d.Field("initiatingAudio", &DelayedFadeAudio::initiatingAudio)
      .Field("clipToFade", &DelayedFadeAudio::clipToFade)
      .Field("startVolume", &DelayedFadeAudio::startVolume)
      .Field("endVolume", &DelayedFadeAudio::endVolume)
      .Field("fadeDuration", &DelayedFadeAudio::fadeDuration)
      .Field("stopAudioWhenFadeComplete", &DelayedFadeAudio::stopAudioWhenFadeComplete);
}

void DelayedFadeAudio::Cleanup() {
  Abandon();
  if (initiatingAudio) return initiatingAudio->Cleanup();
  GameLayerAudio::StopAllOf(clipToFade);
}

void DelayedFadeAudio::Perform() {
  // An initiating step that is silent counts as no target, even with `clipToFade` set, and the
  // fade is skipped.
  const bool hasTarget = initiatingAudio ? initiatingAudio->IsPlaying() : clipToFade != nullptr;
  if (!hasTarget) return FinishAtEndState();
  FinishAtEndStateAfter(Tween(fadeDuration, [this](float t) { SetVolume(std::lerp(startVolume, endVolume, t)); }));
}

void DelayedFadeAudio::Interrupt() {
  SetVolume(endVolume);
  if (stopAudioWhenFadeComplete) Cleanup();
}

void DelayedFadeAudio::SetVolume(float volume) {
  // Asked on each call: once the initiating playback has ended, the rest of the fade goes to the
  // playbacks of `clipToFade`.
  if (initiatingAudio && initiatingAudio->IsPlaying()) return initiatingAudio->Playback().SetVolume(volume);
  for (const AudioPlayback& playback : GameLayerAudio::AllOf(clipToFade)) playback.SetVolume(volume);
}

}  // namespace Pelzo::Games
