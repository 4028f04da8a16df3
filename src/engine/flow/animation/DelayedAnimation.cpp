/*
 * Implements animation steps that play a clip, take the next clip of a list on each round, or
 * repeat one clip without end. In the sequence, Perform selects the clip at the current index and
 * Interrupt moves the index on, while `animationClipPlaying` marks a round that has begun. The
 * loop keeps no such state and runs as a routine.
 */
#include "engine/flow/animation/DelayedAnimation.h"

#include "runtime/animation/BoundClip.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedAnimation);
PELZO_REGISTER(DelayedAnimationSequential);
PELZO_REGISTER(DelayedLoopAnimation);

void DelayedAnimation::Describe(Description<DelayedAnimation>& d) {
  d.Base<DelayedAnimationBase>()
      .Field("animationComponent", &DelayedAnimation::animationComponent)
      .Field("animationClip", &DelayedAnimation::animationClip);
}

void DelayedAnimation::CheckClip(const AssetRef<Clip>& clip, const Report& report) const {
  if (animationComponent && clip) BoundClip::Check(*clip, animationComponent->Owner(), report);
}

void DelayedAnimationSequential::Describe(Description<DelayedAnimationSequential>& d) {
  d.Base<DelayedAnimation>()
      .Field("sequentialAnimationClips", &DelayedAnimationSequential::sequentialAnimationClips)
      .Field("animationClipIndex", &DelayedAnimationSequential::animationClipIndex);
}

void DelayedAnimationSequential::Cleanup() {
  // The index stays where it is, so the next Perform selects the same clip again.
  animationClipPlaying = false;
  DelayedAnimation::Cleanup();
}

void DelayedAnimationSequential::Check(const Report& report) {
  for (const AssetRef<Clip>& clip : sequentialAnimationClips) CheckClip(clip, report);
}

void DelayedAnimationSequential::WakeStep() {
  auto& clips = sequentialAnimationClips;
  // Empty entries go first, because the index counts the clips that remain: in A, null, B, clip B
  // has index 1.
  std::erase(clips, nullptr);
  // A clip that is not in the list yields the list's size, which the next line turns into 0, as it
  // does an index out of range.
  if (animationClip) animationClipIndex = std::ranges::find(clips, animationClip) - clips.begin();
  if (animationClipIndex >= clips.size()) animationClipIndex = 0;
  if (!clips.empty()) SelectClip(clips[animationClipIndex]);
}

void DelayedAnimationSequential::Perform() {
  // Only the first Perform of a round selects a clip; a repeated one leaves the selection alone.
  if (animation && !std::exchange(animationClipPlaying, true)) SelectClip(sequentialAnimationClips[animationClipIndex]);
  DelayedAnimation::Perform();
}

void DelayedAnimationSequential::Interrupt() {
  if (animationClipPlaying) {
    // With three clips the index runs 0, 1, 2 and back to 0. Without a round in progress it does
    // not move, so repeated interrupts skip nothing.
    animationClipIndex = (animationClipIndex + 1) % sequentialAnimationClips.size();
    animationClipPlaying = KeepsPlaying();
  }
  DelayedAnimation::Interrupt();
}

void DelayedLoopAnimation::Describe(Description<DelayedLoopAnimation>& d) {
  d.Base<DelayedAnimation>().Field("delayBeforeRepeat", &DelayedLoopAnimation::delayBeforeRepeat);
}

Routine DelayedLoopAnimation::PlayAnimations() {
  while (true) {
    // Even a clip that is empty or cannot play takes a frame.
    const float duration = animation.Play() ? animation.Duration() : 0;
    // The duration is only the least wait: a clip still playing after it is followed frame by
    // frame until it stops.
    co_await Seconds(duration);
    while (animation.IsPlaying()) co_await NextFrame();
    if (delayBeforeRepeat > 0) co_await Seconds(delayBeforeRepeat);
  }
}

}  // namespace Pelzo::Games
