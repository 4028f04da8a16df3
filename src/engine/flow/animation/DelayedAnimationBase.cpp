/*
 * Runs one animation as a step: a perform starts it and holds the step open until it ends. The
 * first-frame and last-frame play types start nothing and get their pose from the interrupt,
 * through which the step finishes.
 */
#include "engine/flow/animation/DelayedAnimationBase.h"

namespace Pelzo::Games {

void DelayedAnimationBase::Describe(Description<DelayedAnimationBase>& d) {
  d.Field("playType", &DelayedAnimationBase::playType)
      .Field("resetAnimationWhenDisabled", &DelayedAnimationBase::resetAnimationWhenDisabled);
}

void DelayedAnimationBase::Cleanup() {
  Abandon();
  if (playType == PlayType::Normal) animation.PoseFirstFrame();
}

void DelayedAnimationBase::Perform() {
  if (!animation || !IsSwitchedOn()) return FinishAtEndState();
  if (!IsWorking()) FinishAtEndStateAfter(PlayAnimations());
}

void DelayedAnimationBase::Interrupt() {
  if (playType == PlayType::FirstFrame) return animation.PoseFirstFrame();
  if (!KeepsPlaying()) animation.PoseLastFrame();
}

void DelayedAnimationBase::DisableStep() {
  if (resetAnimationWhenDisabled) Cleanup();
}

Routine DelayedAnimationBase::PlayAnimations() {
  // A loop returns right after it has started, and `KeepsPlaying` then spares it the last-frame
  // pose.
  if (playType != PlayType::Normal || !animation.Play() || animation.Loops() || animation.Duration() <= 0) co_return;
  // The length is a first estimate; an animation that takes longer is polled each frame.
  co_await Seconds(animation.Duration());
  while (animation.IsPlaying()) co_await NextFrame();
}

}  // namespace Pelzo::Games
