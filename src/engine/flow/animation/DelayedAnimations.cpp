/*
 * Starts the listed pairings together and holds the step open until none of them plays. The
 * longest length is waited out in one go, and only then is the list polled frame by frame.
 */
#include "engine/flow/animation/DelayedAnimations.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedAnimations);

void DelayedAnimations::Describe(Description<DelayedAnimations>& d) {
  d.Field("animationsToPlay", &DelayedAnimations::animationsToPlay);
}

void DelayedAnimations::JumpToEndOfAnimations(bool applyToStoppedAnimations) {
  // A pose may switch an object, and so call back into a subclass that changes the list.
  for (const AnimationPairing& pairing : std::vector(animationsToPlay)) {
    const Playable playable = pairing.AsPlayable();
    // The interrupt passes true, so a clip that never started is posed at its end as well.
    if (applyToStoppedAnimations || playable.IsPlaying()) playable.PoseLastFrame();
  }
}

Routine DelayedAnimations::PlayAnimations() {
  float maxDuration = 0;
  for (const AnimationPairing& pairing : animationsToPlay) {
    const Playable playable = pairing.AsPlayable();
    // One that did not start adds nothing: of lengths 2 and 3, if the second fails, the wait is 2
    // seconds.
    if (playable.Play()) maxDuration = std::max(maxDuration, playable.Duration());
  }
  if (maxDuration <= 0) co_return;
  co_await Seconds(maxDuration);
  while (AnyPlays()) co_await NextFrame();
}

bool DelayedAnimations::AnyPlays() const {
  return std::ranges::any_of(animationsToPlay, &Playable::IsPlaying, &AnimationPairing::AsPlayable);
}

}  // namespace Pelzo::Games
