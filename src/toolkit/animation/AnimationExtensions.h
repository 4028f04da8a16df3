#pragma once

#include "runtime/animation/ClipPlayer.h"

namespace Pelzo::AnimationExtensions {

/// Leaves the object posed at a moment of one of the player's clips, with that clip stopped. A negative time is its
/// end.
inline void SampleAnimationWithoutPlaying(ClipPlayer& player, std::string_view name, float time) {
  player.Pose(name, time);
}

inline void SampleAnimationWithoutPlaying(ClipPlayer& player, const AssetRef<Clip>& clip, float time) {
  if (clip) player.Pose(clip->Name(), time);
}

}  // namespace Pelzo::AnimationExtensions
