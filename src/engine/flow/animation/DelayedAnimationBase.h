#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// A step that plays one animation and waits for its end, or only poses it. One that loops is left playing, until a
/// cleanup. A subclass says which animation it is, as a rule when it wakes.
class DelayedAnimationBase : public FlowStep, public ICleanup {
 public:
  enum class PlayType { Normal, FirstFrame, LastFrame };
  BOOST_DESCRIBE_NESTED_ENUM(PlayType, Normal, FirstFrame, LastFrame)

  static void Describe(Description<DelayedAnimationBase>& d);

  /// Puts an animation that it plays back on its first frame.
  void Cleanup() override;

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;

  virtual Routine PlayAnimations();
  bool KeepsPlaying() const { return playType == PlayType::Normal && animation.Loops(); }

  /// While it is empty the step finishes at once.
  Playable animation;

 private:
  PlayType playType = PlayType::Normal;
  bool resetAnimationWhenDisabled = false;
};

}  // namespace Pelzo::Games
