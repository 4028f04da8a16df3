#pragma once

#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// The clips that reels land with: one for each reel, or else a sequence that each spin begins anew.
struct ReelBounceSound {
  static void Describe(Description<ReelBounceSound>& d) {
    d.Field("soundClips", &ReelBounceSound::soundClips)
        .Field("name", &ReelBounceSound::name)
        .Field("soundPerReel", &ReelBounceSound::soundPerReel)
        .Field("soundOnStop", &ReelBounceSound::soundOnStop)
        .Field("soundClipVolume", &ReelBounceSound::soundClipVolume);
  }

  std::vector<AssetRef<SoundClip>> soundClips;
  std::string name;
  bool soundPerReel = false;
  /// After the bounce, and not at its start.
  bool soundOnStop = false;
  float soundClipVolume = 1;

  int NextSoundIndex = 0;
};

/// Past the end of the list there is silence.
inline AssetRef<SoundClip> ClipAt(const std::vector<AssetRef<SoundClip>>& clips, std::size_t index) {
  return index < clips.size() ? clips[index] : nullptr;
}

}  // namespace Pelzo::Games
