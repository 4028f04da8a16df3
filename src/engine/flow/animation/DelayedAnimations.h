#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Plays several clips together and waits for all of them. With one that loops, it waits until it is interrupted.
class DelayedAnimations : public FlowStep {
 public:
  /// A player and one of the clips that it lists. With either missing it is passed over.
  struct AnimationPairing {
    static void Describe(Description<AnimationPairing>& d) {
      d.Field("animation", &AnimationPairing::animation).Field("clip", &AnimationPairing::clip);
    }
    Playable AsPlayable() const { return {animation.Get(), clip}; }

    Ref<ClipPlayer> animation;
    AssetRef<Clip> clip;
  };

  static void Describe(Description<DelayedAnimations>& d);

  const std::vector<AnimationPairing>& AllAnimations() const { return animationsToPlay; }
  void EmptyAnimations() { animationsToPlay.clear(); }
  void AddAnimationToPlay(AnimationPairing pairing) { animationsToPlay.push_back(std::move(pairing)); }
  void JumpToEndOfAnimations(bool applyToStoppedAnimations);

 protected:
  void Perform() override { FinishAtEndStateAfter(PlayAnimations()); }
  void Interrupt() override { JumpToEndOfAnimations(true); }

  virtual Routine PlayAnimations();

 private:
  bool AnyPlays() const;

  std::vector<AnimationPairing> animationsToPlay;
};

}  // namespace Pelzo::Games
