/*
 * Works out the pause before the next change of the lit boxes from the time that has passed, in
 * three phases split at two fractions of the total time.
 */
#include "bonuses/giftbox/ScramblePace.h"

namespace Pelzo::Games {

void ScramblePace::Describe(Description<ScramblePace>& d) {
  d.Field("totalTime", &ScramblePace::totalTime)
      .Field("startingDisplayInterval", &ScramblePace::startingDisplayInterval)
      .Field("endingAccelDisplayInterval", &ScramblePace::endingAccelDisplayInterval)
      .Field("endingDecelDisplayInterval", &ScramblePace::endingDecelDisplayInterval)
      .Field("accelerationPeakThreshold", &ScramblePace::accelerationPeakThreshold)
      .Field("decelerationBeginThreshold", &ScramblePace::decelerationBeginThreshold);
}

float ScramblePace::IntervalAt(float elapsed, float lastInterval) const {
  const float peak = totalTime * accelerationPeakThreshold, slowing = totalTime * decelerationBeginThreshold;
  // With the defaults the peak is at 7 * 0.42 = 2.94 seconds, so at 1.47 the result is halfway
  // between 0.75 and 0.225, which is 0.4875. A peak of 0 skips this branch and its division for
  // any elapsed time from 0 up.
  if (elapsed < peak) return std::lerp(startingDisplayInterval, endingAccelDisplayInterval, elapsed / peak);
  if (elapsed <= slowing) return lastInterval;
  // Slowing starts at 4.97 seconds by default and reaches 1.25 at 7. Beyond the total time the
  // interpolation carries on, so the interval keeps growing.
  return std::lerp(endingAccelDisplayInterval, endingDecelDisplayInterval, (elapsed - slowing) / (totalTime - slowing));
}

}  // namespace Pelzo::Games
