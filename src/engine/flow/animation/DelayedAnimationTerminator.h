#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Cuts a clip that another step has started to its end, if it still plays. An interrupt does the same.
class DelayedAnimationTerminator : public FlowStep {
 public:
  static void Describe(Description<DelayedAnimationTerminator>& d);

 protected:
  void Perform() override { FinishAtEndState(); }
  void Interrupt() override;

 private:
  Ref<ClipPlayer> animationComponent;
  AssetRef<Clip> animationClip;
};

}  // namespace Pelzo::Games
