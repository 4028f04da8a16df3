#pragma once

#include "runtime/animation/ClipPlayer.h"
#include "titles/sollux/ProgressiveParticleCelebrationController.h"

namespace Pelzo::Games {

/// A jackpot's celebration in which the meters bounce too.
class ProgressiveCelebrationController : public ProgressiveParticleCelebrationController {
 public:
  static void Describe(Description<ProgressiveCelebrationController>& d);

 protected:
  void PlayCelebration() override;
  void StopCelebration() override;

 private:
  Ref<ClipPlayer> progressiveBounceAnimation;
  AssetRef<Clip> progressiveBounce;
};

}  // namespace Pelzo::Games
