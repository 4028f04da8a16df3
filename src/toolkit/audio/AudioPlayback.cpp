#include "toolkit/audio/AudioPlayback.h"

#include "runtime/core/Tween.h"
#include "toolkit/audio/AudioGrouping.h"

namespace Pelzo {
namespace {

auto VolumeChange(AudioPlayback playback, float from, float to) {
  return [=](float fraction) {
    playback.SetVolume(std::lerp(from, to, fraction));
    if (fraction == 1 && to <= 0) playback.Stop();
  };
}

}  // namespace

AudioPlayback::AudioPlayback(AudioGrouping& grouping, int clipId, int id)
    : grouping(grouping), clipId(clipId), id(id) {}

bool AudioPlayback::IsPlaying() const { return grouping && grouping->IsClipPlaying(clipId, id); }

float AudioPlayback::Volume() const { return grouping ? grouping->GetPlaybackVolume(clipId, id) : 0; }

bool AudioPlayback::Loops() const { return grouping && grouping->GetPlaybackLoop(clipId, id); }

float AudioPlayback::Position() const { return grouping ? grouping->GetPlaybackTime(clipId, id) : 0; }

void AudioPlayback::SetVolume(float volume) const {
  if (grouping) grouping->SetPlaybackVolume(clipId, id, volume);
}

void AudioPlayback::SetLoop(bool loop) const {
  if (grouping) grouping->SetPlaybackLoop(clipId, id, loop);
}

void AudioPlayback::SetPaused(bool paused) const {
  if (grouping && paused) grouping->PausePlayback(clipId, id);
  if (grouping && !paused) grouping->ResumePlayback(clipId, id);
}

void AudioPlayback::Stop(float fadeSeconds) const {
  if (grouping) grouping->StopPlayback(clipId, id, fadeSeconds);
}

Routine FadeVolume(AudioPlayback playback, float from, float to, float seconds) {
  return Tween(seconds, VolumeChange(playback, from, to));
}

Routine StepVolume(AudioPlayback playback, float from, float to, float seconds) {
  return StepTween(seconds, VolumeChange(playback, from, to));
}

Routine RampVolume(AudioPlayback playback, float to, float perSecond) {
  const float from = playback.Volume();
  return FadeVolume(playback, from, to, perSecond > 0 ? std::abs(to - from) / perSecond : 0);
}

}  // namespace Pelzo
