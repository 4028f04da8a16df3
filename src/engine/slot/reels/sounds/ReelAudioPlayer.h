#pragma once

#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/reels/sounds/ReelBounceSound.h"

namespace Pelzo::Games {

/// The sounds of a reel set: a loop while it spins, the next of its list for each spin; a sound for each landing; and
/// one for a slam of the whole set, in place of the landings.
class ReelAudioPlayer : public Component {
 public:
  static void Describe(Description<ReelAudioPlayer>& d);

  /// The reel set calls it. Only the first call counts.
  virtual void Init(IReelContainer& reels, const PaylinePatterns& paylinePatterns);

  virtual void PlaySpinSound();
  /// Moves on to the next loop, if this one has played.
  virtual void StopSpinSound();
  virtual void PauseSpinSound();
  virtual void ResumeSpinSound();

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

  /// Loads the sounds. A subclass adds its own with `Hold`.
  virtual void AfterGameLoaded();
  /// Keeps the clips loaded until the component is disabled.
  void Hold(const std::vector<AssetRef<SoundClip>>& clips);

  virtual void InitSpinSounds();
  virtual void InitReelStopSounds();
  /// At the start of each spin.
  virtual void ResetReelStopSounds();
  virtual void PlayReelBounceSound(int reelIndex);
  virtual void ReelSlammed(int reelIndex);
  virtual void SymbolWindowForwarder_SymbolWindowChanged(const SymbolWindow& newWindow, bool reelStripsChanged);

  ReelBounceSound reelBounceSounds;

  Ref<IReelContainer> reelContainer;
  SymbolWindow symbolWindow;
  PaylinePatterns paylines;

 private:
  Routine PlaySpinSoundOnLoaded();
  AssetRef<SoundClip> SpinSound(std::size_t spinsAhead) const;

  Ref<ISymbolWindowForwarder> symbolWindowForwarder;
  std::vector<AssetRef<SoundClip>> spinSounds;

  std::size_t spinSoundIndex = 0;
  GameClip spinSound;
  GameClip nextSpinSound;
  RoutineHandle spinSoundWait;
  std::optional<AudioPlayback> spinPlayback;

  GameClips heldClips;
  std::vector<AudioPlayback> reelBouncePlaybacks;
  bool playReelsSlammed = false;
};

}  // namespace Pelzo::Games
