#pragma once

#include "engine/flow/animation/PlayableTracker.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// The base of what animates symbols as they land. As a step it waits for those animations; the next spin ends them.
class ReelAnimationStep : public FlowStep {
 protected:
  void Interrupt() override { playingAnimations.JumpToEnd(); }
  /// For the start of the first reel.
  virtual void ReelsStarted() { InterruptReset(false); }

  Ref<IReelContainer> reelContainer;
  PlayableTracker playingAnimations;
};

}  // namespace Pelzo::Games
