#include "engine/flow/audio/GamePlayback.h"

#include "runtime/core/Tween.h"

namespace Pelzo::Games {

GamePlayback GamePlayback::Start(const AssetRef<SoundClip>& clip, const AudioPlaybackParameters& parameters) {
  if (!clip || App().IsQuitting()) return {};
  return {clip->Id(), GameLayerAudio::Grouping().PlayClip(clip->Id(), parameters)};
}

std::vector<GamePlayback> GamePlayback::AllOf(const AssetRef<SoundClip>& clip) {
  std::vector<GamePlayback> all;
  if (!clip || App().IsQuitting()) return all;
  for (const int id : GameLayerAudio::Grouping().GetPlaybackInstances(clip->Id())) all.push_back({clip->Id(), id});
  return all;
}

void GamePlayback::StopAllOf(const AssetRef<SoundClip>& clip) {
  for (const GamePlayback& playback : AllOf(clip)) playback.Stop();
}

void GamePlayback::SetVolume(float volume) const {
  if (grouping) grouping->SetPlaybackVolume(clipId, id, volume);
}

void GamePlayback::SetLoop(bool loop) const {
  if (grouping) grouping->SetPlaybackLoop(clipId, id, loop);
}

void GamePlayback::SetPaused(bool paused) const {
  if (grouping && paused) grouping->PausePlayback(clipId, id);
  if (grouping && !paused) grouping->ResumePlayback(clipId, id);
}

void GamePlayback::Stop() const {
  if (grouping) grouping->StopPlayback(clipId, id);
}

Routine FadeVolume(GamePlayback playback, float from, float to, float seconds) {
  return Tween(seconds, [=](float fraction) { playback.SetVolume(std::lerp(from, to, fraction)); });
}

Routine RampVolume(GamePlayback playback, float to, float perSecond) {
  const float from = playback.Volume();
  return FadeVolume(playback, from, to, perSecond > 0 ? std::abs(to - from) / perSecond : 0);
}

}  // namespace Pelzo::Games
