#pragma once

#include "toolkit/audio/AudioManager.h"
#include "toolkit/audio/AudioPlayback.h"

namespace Pelzo::Games {

/// Names the grouping in which a game plays all of its sounds, so that they can be dropped together when it unloads.
struct GameLayerAudio {
  static AudioGrouping& Grouping() { return AudioManager::GetGrouping<GameLayerAudio>(); }

  /// Plays a clip that anybody has loaded. One that is missing or not loaded does not start.
  static AudioPlayback Play(const AssetRef<SoundClip>& clip, const AudioPlaybackParameters& parameters = {});
  /// Every playback of the clip, whoever started it.
  static std::vector<AudioPlayback> AllOf(const AssetRef<SoundClip>& clip);
  static void StopAllOf(const AssetRef<SoundClip>& clip);
};

}  // namespace Pelzo::Games
