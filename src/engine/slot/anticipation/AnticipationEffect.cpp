/*
 * Connects effects to the controller and the reels, and decides when they begin and end. An
 * awaited-reel effect is armed as the first reel starts; each qualifying bounce then moves it to
 * the next eligible reel. Clearing disarms it, so later bounces of that spin are ignored.
 */
#include "engine/slot/anticipation/AnticipationEffect.h"

namespace Pelzo::Games {

void AnticipationEffect::Describe(Description<AnticipationEffect>& d) {
  d.Field("patternId", &AnticipationEffect::patternId)
      .Field("requiredAnticipationHits", &AnticipationEffect::requiredAnticipationHits)
      .Field("reelContainer", &AnticipationEffect::reelContainer, Required)
      .Field("anticipationController", &AnticipationEffect::anticipationController, Required);
}

void AnticipationEffect::WakeStep() {
  anticipationController->AnticipationSetup += {this, &AnticipationEffect::AnticipationSetup};
  anticipationController->AnticipationCleared += {this, &AnticipationEffect::AnticipationCleared};
  reelContainer->Slammed += {this, &AnticipationEffect::ReelSlammed};
}

bool AnticipationEffect::Qualifies(const AnticipationStatus& status) const {
  return status.patternId == patternId && status.anticipationHitCount >= requiredAnticipationHits;
}

void AnticipationEffect::AnticipationSetup(const std::string& setUpPatternId, int possibleReelHits) {
  // With 3 hits required and 2 possible, the effect is cleared at setup.
  if (setUpPatternId == patternId && possibleReelHits < requiredAnticipationHits) AnticipationCleared();
}

void AwaitedReelEffect::WakeStep() {
  AnticipationEffect::WakeStep();
  anticipationController->EligibleReelBounced += {this, &AwaitedReelEffect::EligibleReelBounced};
  reelContainer->FirstReelStarted += {this, &AwaitedReelEffect::FirstReelStarted};
}

void AwaitedReelEffect::AnticipationCleared() {
  armed = false;
  // The index goes back to -1 before `EndAnticipation` runs, so clearing again, even from within
  // it, does not end it twice.
  if (std::exchange(reelAnticipating, -1) >= 0) EndAnticipation();
}

void AwaitedReelEffect::EligibleReelBounced(const AnticipationStatus& status) {
  if (!armed || !Qualifies(status)) return;
  // A negative index means that no reel is left to await.
  if (status.nextEligibleReel < 0) return AnticipationCleared();
  reelAnticipating = status.nextEligibleReel;
  Anticipate(status);
}

}  // namespace Pelzo::Games
