#pragma once

#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// How fast the lit boxes change: ever faster, then steadily, then ever slower.
struct ScramblePace {
  static void Describe(Description<ScramblePace>& d);

  /// The seconds until the next change. Between the two slopes the last interval holds.
  float IntervalAt(float elapsed, float lastInterval) const;

  float totalTime = 7;
  float startingDisplayInterval = 0.75f;
  float endingAccelDisplayInterval = 0.225f;
  float endingDecelDisplayInterval = 1.25f;
  // Fractions of the total time.
  float accelerationPeakThreshold = 0.42f;
  float decelerationBeginThreshold = 0.71f;
};

}  // namespace Pelzo::Games
