/*
 * Plays a sound while the next reel is awaited, and a closing one when that ends. A qualifying
 * stop schedules the start for the end of the frame. Completion, or a clear before that start,
 * leads to `OnAnticapationDelayComplete`, which resets the state and performs the terminator.
 */
#include "engine/slot/anticipation/AnticipationSpinSound.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnticipationSpinSound);

void AnticipationSpinSound::Describe(Description<AnticipationSpinSound>& d) {
  d.Base<AnticipationEffect>()
      .Field("anticipationBehaviour", &AnticipationSpinSound::anticipationBehaviour)
      .Field("anticipationTerminatorBehaviour", &AnticipationSpinSound::anticipationTerminatorBehaviour);
}

void AnticipationSpinSound::WakeStep() {
  AnticipationEffect::WakeStep();
  anticipationController->EligibleReelStopped += {this, &AnticipationSpinSound::EligibleReelStopped};
  reelContainer->AllReelsStopped += {this, &AnticipationSpinSound::AnticipationCleared};
}

void AnticipationSpinSound::AnticipationSetup(const std::string& setUpPatternId, int possibleReelHits) {
  anticipatingReelIndex = -1;
  playingAnticipationSound = false;
  beginning.Stop();
  anticipationBehaviour.Interrupt(false);
  anticipationTerminatorBehaviour.Interrupt(false);
  // Comes last: with the state already reset, a clear from the base finds nothing to end and
  // performs no terminator.
  AnticipationEffect::AnticipationSetup(setUpPatternId, possibleReelHits);
}

void AnticipationSpinSound::AnticipationCleared() {
  // Tested first because `playingAnticipationSound` is already true while the start is pending.
  // The behaviour has not been performed for this reel yet, so the terminator is reached directly.
  if (beginning.IsRunning()) {
    beginning.Stop();
    OnAnticapationDelayComplete();
  } else if (playingAnticipationSound) {
    anticipationBehaviour.Interrupt(true);
  }
}

void AnticipationSpinSound::ReelSlammed(int reelIndex) {
  if (reelIndex == anticipatingReelIndex) AnticipationCleared();
}

void AnticipationSpinSound::EligibleReelStopped(const AnticipationStatus& status) {
  if (!Qualifies(status)) return;
  // A reel that stops during the sound has it cut and started over for the next one.
  if (playingAnticipationSound) anticipationBehaviour.Interrupt(false);
  anticipatingReelIndex = status.nextEligibleReel;
  anticipationTerminatorBehaviour.Interrupt(false);
  playingAnticipationSound = true;
  Run(beginning, BeginUnlessCleared());
}

Routine AnticipationSpinSound::BeginUnlessCleared() {
  // After a slam all reels stop in one frame, each as if the next were awaited.
  co_await EndOfFrame();
  anticipationBehaviour.Perform({this, &AnticipationSpinSound::OnAnticapationDelayComplete});
}

void AnticipationSpinSound::OnAnticapationDelayComplete() {
  playingAnticipationSound = false;
  anticipatingReelIndex = -1;
  anticipationTerminatorBehaviour.Perform();
}

}  // namespace Pelzo::Games
