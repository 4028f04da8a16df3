/*
 * Ends a clip in the interrupt, which a perform reaches by finishing at the end state. The clip is
 * looked up afresh each time, and one that is not playing keeps its pose.
 */
#include "engine/flow/animation/DelayedAnimationTerminator.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedAnimationTerminator);

void DelayedAnimationTerminator::Describe(Description<DelayedAnimationTerminator>& d) {
  d.Field("animationComponent", &DelayedAnimationTerminator::animationComponent)
      .Field("animationClip", &DelayedAnimationTerminator::animationClip);
}

void DelayedAnimationTerminator::Interrupt() {
  const Playable animation(animationComponent.Get(), animationClip);
  if (animation.IsPlaying()) animation.PoseLastFrame();
}

}  // namespace Pelzo::Games
