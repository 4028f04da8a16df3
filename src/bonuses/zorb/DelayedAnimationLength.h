#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "runtime/animation/Clip.h"

namespace Pelzo::Games {

/// Waits for as long as a clip lasts, without playing it.
class DelayedAnimationLength : public FlowStep {
 public:
  static void Describe(Description<DelayedAnimationLength>& d);

 protected:
  void Perform() override;

 private:
  AssetRef<Clip> delayTime;
};

}  // namespace Pelzo::Games
