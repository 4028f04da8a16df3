#include "engine/flow/audio/GameLayerAudio.h"

namespace Pelzo::Games {

AudioPlayback GameLayerAudio::Play(const AssetRef<SoundClip>& clip, const AudioPlaybackParameters& parameters) {
  if (!clip || App().IsQuitting()) return {};
  return Grouping().Play(clip->Id(), parameters);
}

std::vector<AudioPlayback> GameLayerAudio::AllOf(const AssetRef<SoundClip>& clip) {
  if (!clip || App().IsQuitting()) return {};
  return Grouping().PlaybacksOf(clip->Id());
}

void GameLayerAudio::StopAllOf(const AssetRef<SoundClip>& clip) {
  for (const AudioPlayback& playback : AllOf(clip)) playback.Stop();
}

}  // namespace Pelzo::Games
