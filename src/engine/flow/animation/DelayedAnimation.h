#pragma once

#include "engine/flow/animation/DelayedAnimationBase.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// Plays a clip. The player need not list it.
class DelayedAnimation : public DelayedAnimationBase, public IChecked {
 public:
  static void Describe(Description<DelayedAnimation>& d);

  void Check(const Report& report) override { CheckClip(animationClip, report); }

 protected:
  void WakeStep() override { SelectClip(animationClip); }

  /// Makes it the clip of the next perform, interrupt and cleanup. It may be none.
  void SelectClip(const AssetRef<Clip>& clip) { animation = Playable::Adding(animationComponent.Get(), clip); }
  void CheckClip(const AssetRef<Clip>& clip, const Report& report) const;

  Ref<ClipPlayer> animationComponent;
  AssetRef<Clip> animationClip;
};

/// Plays the next clip of a list each time, beginning with `animationClip` if that is among them. One that loops stays
/// the present clip until a cleanup.
class DelayedAnimationSequential : public DelayedAnimation {
 public:
  static void Describe(Description<DelayedAnimationSequential>& d);

  void Cleanup() override;
  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void Perform() override;
  void Interrupt() override;

 private:
  std::vector<AssetRef<Clip>> sequentialAnimationClips;
  std::size_t animationClipIndex = 0;

  bool animationClipPlaying = false;
};

/// Plays a clip again and again, with a pause between. It does not finish by itself.
class DelayedLoopAnimation : public DelayedAnimation {
 public:
  static void Describe(Description<DelayedLoopAnimation>& d);

 protected:
  Routine PlayAnimations() override;

 private:
  float delayBeforeRepeat = 0;
};

}  // namespace Pelzo::Games
