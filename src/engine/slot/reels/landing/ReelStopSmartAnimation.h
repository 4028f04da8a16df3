#pragma once

#include "engine/slot/reels/landing/ReelAnimationStep.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// Animates the symbols of each reel that lands or is slammed, by their names.
class ReelStopAnimationBase : public ReelAnimationStep {
 public:
  static void Describe(Description<ReelStopAnimationBase>& d);

 protected:
  void StartStep() override;
  void Perform() override { FinishAfter(MonitorSmartAnimationClips()); }

  virtual void PlaySmartAnimations(int reelIndex);
  /// Waits for what plays now, and not for the landings that follow.
  virtual Routine MonitorSmartAnimationClips();
  virtual Playable AnimationOf(const Ref<Symbol>& symbol) const = 0;

 private:
  bool SmartAnimationWaitsForBounce = false;
};

/// Plays a clip that the symbol's `ClipPlayer` has. Earlier entries win.
class ReelStopSmartAnimation : public ReelStopAnimationBase, public IChecked {
 public:
  struct SmartAnimation {
    static void Describe(Description<SmartAnimation>& d);

    std::vector<std::string> ApplicableSymbols;
    AssetRef<Clip> AnimationClip;
  };

  static void Describe(Description<ReelStopSmartAnimation>& d);

  void Check(const Report& report) override;

 private:
  Playable AnimationOf(const Ref<Symbol>& symbol) const override;

  std::vector<SmartAnimation> smartAnimations;
};

/// The same with a sequence of the symbol's `SpriteSequencePlayer`.
class ReelSmartSpriteSequence : public ReelStopAnimationBase {
 public:
  struct SmartAnimation {
    static void Describe(Description<SmartAnimation>& d);

    std::vector<std::string> ApplicableSymbols;
    std::string spriteSequenceName;
  };

  static void Describe(Description<ReelSmartSpriteSequence>& d);

 private:
  Playable AnimationOf(const Ref<Symbol>& symbol) const override;

  std::vector<SmartAnimation> smartAnimations;
};

}  // namespace Pelzo::Games
