#pragma once

#include "engine/flow/animation/DelayedAnimationBase.h"
#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

/// Plays a clip, a sequence or both on every listed symbol in view, or only poses them. It stops the win cycle for
/// that. Animations that loop are left playing, until a cleanup.
class DelayedSymbolAnimations : public FlowStep, public ICleanup {
 public:
  using PlayType = DelayedAnimationBase::PlayType;

  static void Describe(Description<DelayedSymbolAnimations>& d);
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;

 private:
  void PopulateAnimationComponents();
  Routine PlayAnimation();

  PlayType playType = PlayType::Normal;
  bool resetAnimationWhenDisabled = false;
  std::vector<std::string> symbols;
  /// It plays on the symbols whose `ClipPlayer` lists it.
  AssetRef<Clip> animationClip;
  Ref<SpriteSequence> spriteSequence;
  Ref<IReelContainer> reelContainer;
  Ref<IWinCycleController> winCycleController;

  std::vector<Playable> animations;
  bool animationsPlaying = false;
};

}  // namespace Pelzo::Games
