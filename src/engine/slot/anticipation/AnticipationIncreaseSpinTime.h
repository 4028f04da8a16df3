#pragma once

#include <map>

#include "engine/slot/anticipation/AnticipationEffect.h"

namespace Pelzo::Games {

/// Holds the reels spinning, and lets each awaited one land only after a longer wait.
class AnticipationIncreaseSpinTime : public AwaitedReelEffect {
 public:
  static void Describe(Description<AnticipationIncreaseSpinTime>& d);

 protected:
  void WakeStep() override;
  void Anticipate(const AnticipationStatus& status) override;
  void EndAnticipation() override;
  void ReelSlammed(int reelIndex) override;

 private:
  void Hold(const std::vector<int>& reelIndexes);
  void ReelStoppedHandler(int reelIndex);
  Routine ReleaseLater();

  float increasedSpinTime = 3;
  bool cancelIncreasedTimeOnSlam = true;
  /// Reels that take no part in the pattern land in their usual time.
  bool onlyAnticipateEligible = false;

  /// By reel. Another effect may hold the same one.
  std::map<int, SharedHold::Share> holds;
  RoutineHandle wait;
};

}  // namespace Pelzo::Games
