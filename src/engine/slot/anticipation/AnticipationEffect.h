#pragma once

#include "engine/slot/anticipation/IAnticipationController.h"
#include "engine/slot/reels/ReelContainer.h"

namespace Pelzo::Games {

/// The base of what sets in once so many hits of one pattern have landed.
class AnticipationEffect : public Component {
 public:
  static void Describe(Description<AnticipationEffect>& d);

 protected:
  void WakeStep() override;

  /// It is of this effect's pattern, and enough hits have landed.
  bool Qualifies(const AnticipationStatus& status) const;

  /// Comes for every pattern. Too few hits of its own clear the effect.
  virtual void AnticipationSetup(const std::string& setUpPatternId, int possibleReelHits);
  virtual void AnticipationCleared() = 0;
  virtual void ReelSlammed(int reelIndex) = 0;

  Ref<ReelContainer> reelContainer;
  Ref<IAnticipationController> anticipationController;

 private:
  std::string patternId;
  int requiredAnticipationHits = 0;
};

/// An effect on the reel that is awaited next. It moves on with each bounce, and once cleared rests until the next
/// spin.
class AwaitedReelEffect : public AnticipationEffect {
 protected:
  void WakeStep() override;
  void AnticipationCleared() override;

  virtual void FirstReelStarted() { armed = true; }
  virtual void EligibleReelBounced(const AnticipationStatus& status);

  /// `reelAnticipating` has been set, to the next eligible reel.
  virtual void Anticipate(const AnticipationStatus& status) = 0;
  /// Called only after `Anticipate`.
  virtual void EndAnticipation() = 0;

  int reelAnticipating = -1;

 private:
  bool armed = false;
};

}  // namespace Pelzo::Games
