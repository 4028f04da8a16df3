/*
 * Starts a clip and moves its volume by a tween. Perform wraps Play as a step, and Cleanup wraps
 * Stop. The fade-in and the fade-out share one routine handle and one playback.
 */
#include "engine/slot/audio/DelayedPlayAudioClip.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedPlayAudioClip);

void DelayedPlayAudioClip::FadeInfo::Describe(Description<FadeInfo>& d) {
  d.Field("fade", &FadeInfo::fade)
      .Field("startVol", &FadeInfo::startVol)
      .Field("endVol", &FadeInfo::endVol)
      .Field("fadeDuration", &FadeInfo::fadeDuration);
}

float DelayedPlayAudioClip::FadeInfo::VolumeAt(float fraction) const {
  // The weight is the seconds gone by, not the fraction. From 0 to 1 in 0.5 seconds, halfway gives
  // 0.5 * 0.5 = 0.25, and the end jumps from nearly 0.5 to 1.
  return fraction < 1 ? std::lerp(startVol, endVol, fraction * fadeDuration) : endVol;
}

void DelayedPlayAudioClip::Describe(Description<DelayedPlayAudioClip>& d) {
  d.Field("clip", &DelayedPlayAudioClip::clip)
      .Field("stopOnInterrupt", &DelayedPlayAudioClip::stopOnInterrupt)
      .Field("loop", &DelayedPlayAudioClip::loop)
      .Field("volumeLevel", &DelayedPlayAudioClip::volumeLevel)
      .Field("fadeInSettings", &DelayedPlayAudioClip::fadeInSettings)
      .Field("fadeOutSettings", &DelayedPlayAudioClip::fadeOutSettings);
}

bool DelayedPlayAudioClip::Play() {
  if (!GameLayerAudio::AllOf(clip).empty()) return false;
  playback = GameLayerAudio::Play(clip, {.volume = volumeLevel, .loop = loop});
  // A fade left from an earlier playback would now change the volume of the new one, as its tween
  // uses the member.
  fade.Stop();
  if (playback.IsPlaying() && fadeInSettings.fade) FadeMusic(fadeInSettings);
  return playback.IsPlaying();
}

void DelayedPlayAudioClip::Stop() {
  // This ends each playback of the clip, whoever started it; the fade below touches only the one
  // started here.
  if (!fadeOutSettings.fade) return GameLayerAudio::StopAllOf(clip);
  if (playback.IsPlaying()) FadeMusic(fadeOutSettings);
}

void DelayedPlayAudioClip::Perform() {
  if (IsWorking()) return;
  if (!Play()) return Finish();
  FinishAfter(fade);
}

void DelayedPlayAudioClip::Interrupt() {
  if (stopOnInterrupt) GameLayerAudio::StopAllOf(clip);
}

void DelayedPlayAudioClip::FadeMusic(const FadeInfo& settings) {
  Run(fade, Tween(settings.fadeDuration, [this, settings](float t) { playback.SetVolume(settings.VolumeAt(t)); }));
  if (!fade) playback.SetVolume(settings.endVol);
}

}  // namespace Pelzo::Games
