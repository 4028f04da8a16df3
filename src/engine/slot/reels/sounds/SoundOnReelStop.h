#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// Plays a sound for every symbol of a grouping that lands. Each takes the next clip, so they can climb a scale.
class SoundOnReelStop : public Component {
 public:
  struct SoundGrouping {
    static void Describe(Description<SoundGrouping>& d);

    std::vector<std::string> applicableSymbols;
    std::vector<AssetRef<SoundClip>> clipsToPlayInOrder;
  };

  static void Describe(Description<SoundOnReelStop>& d);

 protected:
  void StartStep() override;
  void DestroyStep() override;

  virtual void ReelsStarted();
  virtual void HandleAction(int reelIndex);

 private:
  Ref<IReelContainer> reelContainer;
  bool playSoundOnBounce = true;
  /// Earlier ones win.
  std::vector<SoundGrouping> soundGroupings;

  /// In this spin, over all reels and groupings.
  int soundsPlayed = 0;
  GameClips heldClips;
  std::vector<AudioPlayback> playbacks;
};

}  // namespace Pelzo::Games
