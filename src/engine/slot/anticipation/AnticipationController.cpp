/*
 * Follows a set of patterns through a spin and tells, reel by reel, how each one stands. A changed
 * symbol window sets the patterns up with the paylines last known, and `active` marks those still
 * in play. Each landing may end a pattern early, and the stop of all reels clears the rest. The
 * paylines therefore have to be known before the window that relies on them arrives.
 */
#include "engine/slot/anticipation/AnticipationController.h"

#include "engine/slot/reels/SymbolNames.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnticipationController);

void AnticipationController::Describe(Description<AnticipationController>& d) {
  d.Field("reelContainer", &AnticipationController::reelContainer, Required)
      .Field("symbolWindowForwarder", &AnticipationController::symbolWindowForwarder)
      .Field("paylinesForwarder", &AnticipationController::paylinesForwarder)
      .Field("anticipationPatterns", &AnticipationController::anticipationPatterns);
}

void AnticipationController::Check(const Report& report) {
  for (const Pattern& pattern : anticipationPatterns) {
    for (const auto& ofReel : pattern.Symbols()) CheckSymbolNames(*this, ofReel, report);
  }
}

void AnticipationController::WakeStep() {
  reelContainer->ReelBounced += {this, &AnticipationController::ReelBounced};
  reelContainer->ReelStopped += {this, &AnticipationController::ReelStopped};
  reelContainer->AllReelsStopped += {this, &AnticipationController::AllReelsStopped};
  // Both forwarders may be left unset, unlike the container, which is used unchecked.
  if (symbolWindowForwarder) {
    symbolWindowForwarder->SymbolWindowChanged += {this, &AnticipationController::SymbolWindowChanged};
  }
  if (!paylinesForwarder) return;
  // A scene that is first shown in mid-game has had its paylines long before it wakes.
  paylinesReference = paylinesForwarder->Patterns();
  paylinesForwarder->PaylinesChanged += {this, &AnticipationController::PaylinesChanged};
}

void AnticipationController::SymbolWindowChanged(const SymbolWindow& symbolWindow, bool reelStripsChanged) {
  // A change of the reel strips sets up nothing; it clears the patterns as the end of a spin does.
  if (reelStripsChanged) return AllReelsStopped();
  for (Pattern& pattern : anticipationPatterns) {
    // Assigned for every pattern, so one still active from before is switched off if the new
    // window does not suit it.
    pattern.active = pattern.SetupAnticipationState(symbolWindow, paylinesReference);
    if (pattern.active) AnticipationSetup(pattern.PatternId(), pattern.PossibleReelHits());
  }
}

void AnticipationController::AllReelsStopped() {
  for (Pattern& pattern : anticipationPatterns) {
    pattern.ClearAnticipationState(true);
    pattern.active = false;
  }
  // Announced once, after all patterns are cleared, and also when none of them was active.
  AnticipationCleared();
}

void AnticipationController::ValidateAnticipation(int reelIndex, const Callback<const AnticipationStatus&>& tell) {
  for (Pattern& pattern : anticipationPatterns) {
    std::optional<AnticipationStatus> status = pattern.GetAnticipationStatus(reelIndex);
    // A status already present for this reel is told again as it is, without counting the landing
    // a second time.
    if (!status && pattern.active) {
      status = pattern.CountLanding(reelIndex);
      pattern.active = pattern.ValidateAnticipationContinues(*status);
      // The status is a copy of its own, so the landing that ends a pattern is still told below.
      if (!pattern.active) pattern.ClearAnticipationState(false);
    }
    // A pattern that is out of play and has no status for this reel tells nothing.
    if (!status) continue;
    // Filled in at every call, since reels may have stopped after an existing status was made.
    status->eligibleReelsSpinning = pattern.EligibleReelsSpinning();
    tell(*status);
  }
}

}  // namespace Pelzo::Games
