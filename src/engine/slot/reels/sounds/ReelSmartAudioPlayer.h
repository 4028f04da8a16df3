#pragma once

#include "engine/slot/reels/sounds/ReelAudioPlayer.h"

namespace Pelzo::Games {

/// Also gives each landing reel a sound that goes by the symbols on it.
class ReelSmartAudioPlayer : public ReelAudioPlayer {
 public:
  struct SmartSound : ReelBounceSound {
    static void Describe(Description<SmartSound>& d);

    bool AppliesTo(const std::string& symbol, int reelIndex) const;

    /// Without any, the sound fits every reel.
    std::vector<std::string> applicableSymbols;
    /// The list then names one symbol for each reel.
    bool symbolPerReel = false;
    bool mustBeOnPayline = false;
  };

  static void Describe(Description<ReelSmartAudioPlayer>& d);

 protected:
  void AfterGameLoaded() override;
  void InitReelStopSounds() override;
  void ResetReelStopSounds() override;
  void SymbolWindowForwarder_SymbolWindowChanged(const SymbolWindow& newWindow, bool reelStripsChanged) override;

  virtual void PlaySmartSounds(int reelIndex);
  /// Chooses for all reels, once in a spin.
  virtual void ApplyReelStopsToSmartSounds();
  /// The clip of the first sound that fits the reel, if there is one.
  virtual AssetRef<SoundClip> FilterSmartSounds(int reelIndex);
  virtual bool IsSmartSoundValid(int reelIndex, const SmartSound& sound) const;
  virtual bool IsSmartSoundValidOnPayline(int reelIndex, const std::vector<int>& payline,
                                          const SmartSound& sound) const;

  /// Earlier ones win.
  std::vector<SmartSound> smartSounds;

 private:
  bool smartSoundOnStop = false;

  /// By reel, and empty until they are chosen.
  std::vector<AssetRef<SoundClip>> currentSmartSoundClips;
  std::vector<AudioPlayback> smartSoundPlaybacks;
};

}  // namespace Pelzo::Games
