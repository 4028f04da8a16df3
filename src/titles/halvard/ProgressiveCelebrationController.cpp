#include "titles/halvard/ProgressiveCelebrationController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveCelebrationController);

void ProgressiveCelebrationController::Describe(Description<ProgressiveCelebrationController>& d) {
  d.Base<ProgressiveParticleCelebrationController>()
      .Field("progressiveBounceAnimation", &ProgressiveCelebrationController::progressiveBounceAnimation, Required)
      .Field("progressiveBounce", &ProgressiveCelebrationController::progressiveBounce, Required);
}

void ProgressiveCelebrationController::PlayCelebration() {
  ProgressiveParticleCelebrationController::PlayCelebration();
  progressiveBounceAnimation->Play(progressiveBounce->Name());
}

/// A clip that is only stopped would leave the meters in mid-air.
void ProgressiveCelebrationController::StopCelebration() {
  ProgressiveParticleCelebrationController::StopCelebration();
  progressiveBounceAnimation->Pose(progressiveBounce->Name(), 0);
}

}  // namespace Pelzo::Games
