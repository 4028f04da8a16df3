#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/anticipation/AnticipationEffect.h"

namespace Pelzo::Games {

/// The sound of anticipation as two steps: one that begins anew with each reel that stops, and one that ends it.
class AnticipationSpinSound : public AnticipationEffect {
 public:
  static void Describe(Description<AnticipationSpinSound>& d);

 protected:
  void WakeStep() override;
  void AnticipationSetup(const std::string& setUpPatternId, int possibleReelHits) override;
  void AnticipationCleared() override;
  void ReelSlammed(int reelIndex) override;

  virtual void EligibleReelStopped(const AnticipationStatus& status);
  virtual void OnAnticapationDelayComplete();

 private:
  Routine BeginUnlessCleared();

  DelayObject anticipationBehaviour;
  DelayObject anticipationTerminatorBehaviour;

  RoutineHandle beginning;
  bool playingAnticipationSound = false;
  int anticipatingReelIndex = -1;
};

}  // namespace Pelzo::Games
