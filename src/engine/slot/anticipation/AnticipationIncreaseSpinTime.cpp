#include "engine/slot/anticipation/AnticipationIncreaseSpinTime.h"

#include <numeric>

namespace Pelzo::Games {

PELZO_REGISTER(AnticipationIncreaseSpinTime);

void AnticipationIncreaseSpinTime::Describe(Description<AnticipationIncreaseSpinTime>& d) {
  d.Base<AnticipationEffect>()
      .Field("increasedSpinTime", &AnticipationIncreaseSpinTime::increasedSpinTime)
      .Field("cancelIncreasedTimeOnSlam", &AnticipationIncreaseSpinTime::cancelIncreasedTimeOnSlam)
      .Field("onlyAnticipateEligible", &AnticipationIncreaseSpinTime::onlyAnticipateEligible);
}

void AnticipationIncreaseSpinTime::WakeStep() {
  AwaitedReelEffect::WakeStep();
  reelContainer->ReelStopped += {this, &AnticipationIncreaseSpinTime::ReelStoppedHandler};
}

void AnticipationIncreaseSpinTime::Anticipate(const AnticipationStatus& status) {
  // The pattern has ended, so the reels that an earlier bounce held have nothing left to wait for.
  if (onlyAnticipateEligible && status.eligibleReelsSpinning.empty()) return AnticipationCleared();
  Run(wait, ReleaseLater());
  // Switched off, it could never let them go.
  if (!wait) return;
  if (onlyAnticipateEligible) return Hold(status.eligibleReelsSpinning);
  std::vector<int> all(reelContainer->ReelCount());
  std::iota(all.begin(), all.end(), 0);
  Hold(all);
}

void AnticipationIncreaseSpinTime::Hold(const std::vector<int>& reelIndexes) {
  reelContainer->SpinForever(true, reelIndexes);
  for (const int reelIndex : reelIndexes) {
    if (Reel* reel = reelContainer->Item(reelIndex)) holds[reelIndex] = reel->ShareHold();
  }
}

void AnticipationIncreaseSpinTime::EndAnticipation() {
  wait.Stop();
  holds.clear();
}

void AnticipationIncreaseSpinTime::ReelSlammed(int) {
  if (cancelIncreasedTimeOnSlam) AnticipationCleared();
}

// Its bounce would have named another reel, had the pattern gone on. Nothing else would release those still held.
void AnticipationIncreaseSpinTime::ReelStoppedHandler(int reelIndex) {
  if (reelIndex == reelAnticipating) AnticipationCleared();
}

Routine AnticipationIncreaseSpinTime::ReleaseLater() {
  co_await Seconds(increasedSpinTime);
  // One that has landed already, as without a bounce, will bring no further event.
  const Reel* awaited = reelContainer->Item(reelAnticipating);
  if (!awaited || awaited->HasLanded()) AnticipationCleared();
  holds.erase(reelAnticipating);
}

}  // namespace Pelzo::Games
