#include "engine/flow/audio/GameLayerAudioPlayer.h"

namespace Pelzo::Games {

void GameLayerAudioPlayer::Describe(Description<GameLayerAudioPlayer>& d) {
  d.Field("clip", &GameLayerAudioPlayer::clip).Field("defaultVolume", &GameLayerAudioPlayer::defaultVolume);
}

bool GameLayerAudioPlayer::IsLoaded() const {
  return clip && !App().IsQuitting() && GameLayerAudio::Grouping().IsClipLoaded(ClipIndex());
}

bool GameLayerAudioPlayer::IsPlaying() {
  std::erase_if(playbackIndices,
                [this](int id) { return !IsLoaded() || !GameLayerAudio::Grouping().IsClipPlaying(ClipIndex(), id); });
  return !playbackIndices.empty();
}

void GameLayerAudioPlayer::Load(const ClipLoadedCallback& onLoadCallback) {
  if (!clip) return;
  const bool wasLoaded = IsLoaded();
  AudioGrouping& grouping = GameLayerAudio::Grouping();
  if (!lease) lease = std::make_shared<ClipLease>();
  lease->SetClip(clip);
  lease->AcquireIn(grouping);
  if (wasLoaded) return;
  playbackIndices.clear();
  // A lease does not tell of a failure. This second reference is taken only for the report that comes with it.
  grouping.UnloadAudioClip(grouping.LoadAudioClip(clip, onLoadCallback));
}

void GameLayerAudioPlayer::LoadAndPlay(const Parameters& parameters) {
  const bool wasLoaded = IsLoaded();
  Load({this, [this, parameters] {
          if (lease) Play(parameters);
        }});
  if (wasLoaded) Play(parameters);
}

void GameLayerAudioPlayer::Unload() {
  StopAll();
  lease.reset();
}

int GameLayerAudioPlayer::Play(const Parameters& parameters) {
  const int id = GameLayerAudio::Play(clip, GenerateAudioParameters(parameters)).Id();
  if (id != NoPlayback) playbackIndices.push_back(id);
  return id;
}

void GameLayerAudioPlayer::StopAll() {
  GameLayerAudio::StopAllOf(clip);
  playbackIndices.clear();
}

void GameLayerAudioPlayer::Stop() {
  if (playbackIndices.empty()) return StopAll();
  Stop(Oldest());
}

void GameLayerAudioPlayer::Stop(int playbackIndex) {
  if (!IsLoaded()) return;
  GameLayerAudio::Grouping().StopPlayback(ClipIndex(), playbackIndex);
  std::erase(playbackIndices, playbackIndex);
}

void GameLayerAudioPlayer::Pause(int playbackIndex) {
  if (IsLoaded()) GameLayerAudio::Grouping().PausePlayback(ClipIndex(), playbackIndex);
}

void GameLayerAudioPlayer::Resume(int playbackIndex) {
  if (IsLoaded()) GameLayerAudio::Grouping().ResumePlayback(ClipIndex(), playbackIndex);
}

float GameLayerAudioPlayer::GetPlayingVolume(int playbackIndex) const {
  return IsLoaded() ? GameLayerAudio::Grouping().GetPlaybackVolume(ClipIndex(), playbackIndex) : -1;
}

void GameLayerAudioPlayer::SetVolume(float volume, int playbackIndex) {
  if (IsLoaded()) GameLayerAudio::Grouping().SetPlaybackVolume(ClipIndex(), playbackIndex, volume);
}

void GameLayerAudioPlayer::SetLoop(bool loop, int playbackIndex) {
  if (IsLoaded()) GameLayerAudio::Grouping().SetPlaybackLoop(ClipIndex(), playbackIndex, loop);
}

AudioPlaybackParameters GameLayerAudioPlayer::GenerateAudioParameters(const Parameters& passedParameters) {
  AudioPlaybackParameters parameters = passedParameters.value_or(AudioPlaybackParameters{.volume = defaultVolume});
  parameters.playbackFinished += {this, &GameLayerAudioPlayer::OnAudioComplete};
  return parameters;
}

void GameLayerAudioPlayer::OnAudioComplete(int, int playbackIndex) { std::erase(playbackIndices, playbackIndex); }

}  // namespace Pelzo::Games
