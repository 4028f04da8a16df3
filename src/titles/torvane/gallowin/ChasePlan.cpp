/*
 * Describes the phases of a chase and draws how many steps each takes, so that the sum ends on the
 * prize.
 */
#include "titles/torvane/gallowin/ChasePlan.h"

#include "runtime/core/Random.h"

namespace Pelzo::Games {

void TorvaneBonusSpeedSetting::Describe(Description<TorvaneBonusSpeedSetting>& d) {
  using Self = TorvaneBonusSpeedSetting;
  d.Field("applyCorrectionOffset", &Self::applyCorrectionOffset)
      .Field("minTicks", &Self::minTicks)
      .Field("maxTicks", &Self::maxTicks)
      .Field("speed", &Self::speed)
      .Field("audio", &Self::audio);
}

std::vector<int> PlanChase(const std::vector<TorvaneBonusSpeedSetting>& phases, int lights, int distance,
                           int stepsRun) {
  // The second remainder brings negative steps into range: with 12 lights, -13 gives 11.
  const auto withinLap = [lights](int steps) { return (steps % lights + lights) % lights; };
  std::vector<int> counts;
  for (const auto& phase : phases) {
    counts.push_back(Random::Instance().Integer(phase.minTicks, phase.maxTicks + 1));
    distance -= counts.back();
  }
  // With 12 lights, a distance of 5 and draws of 10 and 8, -13 steps are left over. The correcting
  // phase takes 11 more, and the total of 29 is two laps and 5.
  const auto corrects = std::ranges::find_if(phases, &TorvaneBonusSpeedSetting::applyCorrectionOffset);
  (corrects == phases.end() ? counts.back() : counts[corrects - phases.begin()]) += withinLap(distance);

  counts.front() -= stepsRun;
  // A first phase of 10 after 15 steps run gives -5, which becomes 7 and keeps the same resting
  // place.
  if (counts.front() < 0) counts.front() = withinLap(counts.front());
  return counts;
}

}  // namespace Pelzo::Games
