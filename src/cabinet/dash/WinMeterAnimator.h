#pragma once

#include <list>

#include "integration/CustomRollup.h"
#include "runtime/animation/Animator.h"
#include "runtime/drawing/Image.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// The show around a roll-up: one of five states of an animator, a sound that loops, and one that ends it.
/// The length of the state is the length of the count.
class WinMeterAnimator : public Component {
 public:
  enum class WinAnimations { Small, Medium, Large, Major, Mega, NumWinAnimations };
  static constexpr auto Idle = "Idle";

  static void Describe(Description<WinMeterAnimator>& d);

  /// Gives its length in seconds. A threshold other than 1 to 5 plays the smallest.
  float PlayWinAnimation(int winThreshold);
  /// Stops the sounds, too.
  void StopWinAnimation();

  // The clips of the tiers call these two.

  /// Plays the terminator in place of the loop.
  void WinAnimEndStart();
  /// Stops whichever of the two is playing.
  void WinAnimComplete();

  // A game's own sounds. A set that serves the tier comes first, then these two, then the meter's own.

  void SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator);
  void AddCustomRollupSound(const CustomRollup& set);
  void RemoveCustomRollupSound(const CustomRollup& set);

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  using Sounds = std::vector<AssetRef<SoundClip>>;

  struct HeldRollup {
    Ref<const CustomRollup> set;
    std::list<ClipLease> leases;
  };

  static WinAnimations ConvertWinThreshold(int winThreshold);
  const CustomRollup* GetMatchingCustomRollup(int winThreshold) const;
  AssetRef<SoundClip> SoundOfTier(const ClipLease& custom, const Sounds& own) const;
  AssetRef<SoundClip> Terminator() const;
  void UpdateRibbons();
  void Rest();

  Routine PlayRollupSounds(Sounds sounds);
  void StopRollupSounds();

  Ref<Animator> WinAnimator;
  // One for each tier. The last also stands in for those that are missing.
  std::vector<std::string> WinAnimationNames;
  Sounds WinLoopSounds;
  Sounds WinCompleteSounds;
  /// With the tiers' words.
  std::vector<Ref<Image>> ribbons;

  std::vector<AssetRef<Sprite>> ownRibbons;
  std::list<ClipLease> ownSounds;
  ClipLease customRollupSound;
  ClipLease customTerminatorSound;
  std::list<HeldRollup> customRollups;

  WinAnimations CurrentAnimID = WinAnimations::Small;
  Ref<const CustomRollup> currentCustomRollup;
  /// The game may take its set back before the count has ended, as when the player skips a jackpot's card.
  std::list<ClipLease> terminatorsInPlay;
  std::size_t currentClipIndex = 0;
  RoutineHandle sequence;
  AudioPlayback rollupSound;
  AudioPlayback terminatorSound;
};

}  // namespace Pelzo
