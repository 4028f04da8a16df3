#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/slot/reels/sounds/ReelSmartAudioPlayer.h"

namespace Pelzo::Games {

/// The sound of a landing reel goes by its symbols and by the multiplier.
class LeveledReelSmartAudioPlayer : public ReelSmartAudioPlayer, public IMultiplierDisplayElement {
 public:
  struct LeveledAudioList {
    static void Describe(Description<LeveledAudioList>& d);

    int level = 0;
    std::vector<AssetRef<SoundClip>> audio;
  };

  /// It is silent at a multiplier that it does not list.
  struct LeveledSmartSound : SmartSound {
    static void Describe(Description<LeveledSmartSound>& d);

    std::vector<LeveledAudioList> levels;
  };

  static void Describe(Description<LeveledReelSmartAudioPlayer>& d);

  void SetMultiplier(int value) override { multiplier = value; }

 protected:
  void AfterGameLoaded() override;
  void ResetReelStopSounds() override;
  AssetRef<SoundClip> FilterSmartSounds(int reelIndex) override;

 private:
  /// Earlier ones win, and all of them over the base's.
  std::vector<LeveledSmartSound> leveledSmartSounds;

  int multiplier = 0;
};

}  // namespace Pelzo::Games
