#include "toolkit/audio/AudioGrouping.h"

#include "runtime/sound/SoundSource.h"
#include "toolkit/audio/ClipCoordinator.h"

namespace Pelzo {
namespace {

bool HasEnded(const SoundSource& source) { return !source.IsPlaying() && !source.IsPaused(); }

}  // namespace

AudioGrouping::AudioGrouping(ClipCoordinator& coordinator) : coordinator(coordinator) {}

AudioGrouping::~AudioGrouping() = default;

int AudioGrouping::LoadAudioClip(const AssetRef<SoundClip>& clip, const ClipLoadedCallback& onLoad) {
  if (!clip) return NoClip;
  ++audioClipLoadCount[clip->Id()];
  return coordinator.LoadClipReference(clip, onLoad);
}

void AudioGrouping::UnloadAudioClip(int clipId, const ClipUnloadedCallback& onUnload) {
  const auto count = audioClipLoadCount.find(clipId);
  if (count == audioClipLoadCount.end()) return;
  if (--count->second == 0) audioClipLoadCount.erase(count);
  coordinator.UnloadClipReference(clipId, onUnload);
}

bool AudioGrouping::IsClipLoaded(int clipId) const { return coordinator.IsClipLoaded(clipId); }

AudioPlayback AudioGrouping::Play(int clipId, const AudioPlaybackParameters& parameters) {
  return {*this, clipId, PlayClip(clipId, parameters)};
}

std::vector<AudioPlayback> AudioGrouping::PlaybacksOf(int clipId) {
  std::vector<AudioPlayback> all;
  for (const int playbackId : GetPlaybackInstances(clipId)) all.emplace_back(*this, clipId, playbackId);
  return all;
}

int AudioGrouping::PlayClip(int clipId, const AudioPlaybackParameters& parameters) {
  const SoundClip* clip = coordinator.GetClip(clipId);
  if (!clip) return NoPlayback;
  Playback playback{clipId, Clamp01(parameters.volume), parameters.playbackFinished, TakeSource(), clip};
  SoundSource& source = *playback.source;
  source.SetClip(clip);
  source.SetPitch(parameters.pitch);
  source.SetLoop(parameters.loop);
  source.SetPosition(parameters.startTime);
  ApplyVolume(playback);
  source.Play();
  coordinator.IncrementPlayCount(clipId);
  playbacks.emplace(++lastPlaybackId, std::move(playback));
  if (clip->leads) LeadBeganEvent({*this, clipId, lastPlaybackId}, *clip);
  return lastPlaybackId;
}

void AudioGrouping::PausePlayback(int clipId, int playbackId) {
  if (SoundSource* source = SourceOf(clipId, playbackId)) source->Pause();
}

void AudioGrouping::ResumePlayback(int clipId, int playbackId) {
  if (SoundSource* source = SourceOf(clipId, playbackId)) source->IsPaused() ? source->Resume() : source->Play();
}

void AudioGrouping::StopPlayback(int clipId, int playbackId, float fadeSeconds) {
  if (SoundSource* source = SourceOf(clipId, playbackId)) source->Stop(fadeSeconds);
}

void AudioGrouping::StopAllPlayback(int clipId) {
  for (const int playbackId : GetPlaybackInstances(clipId)) StopPlayback(clipId, playbackId);
}

bool AudioGrouping::IsClipPlaying(int clipId, int playbackId) const {
  const SoundSource* source = SourceOf(clipId, playbackId);
  return source && !HasEnded(*source);
}

std::vector<int> AudioGrouping::GetPlaybackInstances(int clipId) const {
  std::vector<int> instances;
  for (const auto& [playbackId, playback] : playbacks) {
    if (IsClipPlaying(clipId, playbackId)) instances.push_back(playbackId);
  }
  return instances;
}

std::vector<const SoundClip*> AudioGrouping::AudibleClips() const {
  std::vector<const SoundClip*> audible;
  for (const auto& [playbackId, playback] : playbacks) {
    if (playback.source->IsPlaying() && playback.source->Volume() > 0) audible.push_back(playback.clip);
  }
  return audible;
}

float AudioGrouping::GetPlaybackVolume(int clipId, int playbackId) const {
  return SourceOf(clipId, playbackId) ? playbacks.at(playbackId).volume : 0;
}

float AudioGrouping::GetPlaybackPitch(int clipId, int playbackId) const {
  const SoundSource* source = SourceOf(clipId, playbackId);
  return source ? source->Pitch() : 0;
}

bool AudioGrouping::GetPlaybackLoop(int clipId, int playbackId) const {
  const SoundSource* source = SourceOf(clipId, playbackId);
  return source && source->Loop();
}

float AudioGrouping::GetPlaybackTime(int clipId, int playbackId) const {
  const SoundSource* source = SourceOf(clipId, playbackId);
  return source ? source->Position() : 0;
}

bool AudioGrouping::SetPlaybackVolume(int clipId, int playbackId, float volume) {
  if (!SourceOf(clipId, playbackId)) return false;
  Playback& playback = playbacks.at(playbackId);
  playback.volume = Clamp01(volume);
  ApplyVolume(playback);
  return true;
}

bool AudioGrouping::SetAllPlaybackVolume(int clipId, float volume) {
  const std::vector<int> instances = GetPlaybackInstances(clipId);
  for (const int playbackId : instances) SetPlaybackVolume(clipId, playbackId, volume);
  return !instances.empty();
}

bool AudioGrouping::SetPlaybackPitch(int clipId, int playbackId, float pitch) {
  SoundSource* source = SourceOf(clipId, playbackId);
  if (source) source->SetPitch(pitch);
  return source != nullptr;
}

bool AudioGrouping::SetPlaybackLoop(int clipId, int playbackId, bool loop) {
  SoundSource* source = SourceOf(clipId, playbackId);
  if (source) source->SetLoop(loop);
  return source != nullptr;
}

bool AudioGrouping::SetPlaybackTime(int clipId, int playbackId, float seconds) {
  SoundSource* source = SourceOf(clipId, playbackId);
  if (source) source->SetPosition(seconds);
  return source != nullptr;
}

void AudioGrouping::SetVolume(float volume) {
  groupingVolume = volume;
  for (const auto& [playbackId, playback] : playbacks) ApplyVolume(playback);
}

void AudioGrouping::SetMusicLevel(float level) {
  if (std::exchange(musicLevel, level) == level) return;
  for (const auto& [playbackId, playback] : playbacks) ApplyVolume(playback);
}

void AudioGrouping::UnloadGroup() {
  ++generation;
  while (!playbacks.empty()) Release(playbacks.begin()->first);
  while (!audioClipLoadCount.empty()) UnloadAudioClip(audioClipLoadCount.begin()->first);
}

void AudioGrouping::FrameStep() {
  // A callback may start or stop sounds or unload the group, so each next playback is looked up afresh. Those that the
  // callbacks start wait for the next frame.
  const int newest = lastPlaybackId;
  int playbackId = 0;
  for (auto next = playbacks.begin(); next != playbacks.end() && next->first <= newest;
       next = playbacks.upper_bound(playbackId)) {
    playbackId = next->first;
    if (!HasEnded(*next->second.source)) continue;
    const Playback ended = Release(playbackId);
    ended.finished(ended.clipId, playbackId);
  }
}

SoundSource* AudioGrouping::SourceOf(int clipId, int playbackId) const {
  const auto found = playbacks.find(playbackId);
  return found != playbacks.end() && found->second.clipId == clipId ? found->second.source.get() : nullptr;
}

std::unique_ptr<SoundSource> AudioGrouping::TakeSource() {
  if (pool.empty()) return std::make_unique<SoundSource>();
  auto source = std::move(pool.back());
  pool.pop_back();
  return source;
}

void AudioGrouping::ApplyVolume(const Playback& playback) const {
  playback.source->SetVolume(playback.volume * Clamp01(groupingVolume) * (playback.clip->yields ? musicLevel : 1));
}

AudioGrouping::Playback AudioGrouping::Release(int playbackId) {
  Playback playback = std::move(playbacks.extract(playbackId).mapped());
  playback.source->SetClip(nullptr);
  pool.push_back(std::move(playback.source));
  coordinator.DecrementPlayCount(playback.clipId);
  return playback;
}

}  // namespace Pelzo
