#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

#include "runtime/core/Random.h"

namespace Pelzo {

/// How often to try something, and how long to pause in between:
///
///     constexpr RetryPolicy Retries{.attempts = 5, .pause = 1};
///     if (Retries.AllowsAnother(++failures)) After(Retries.PauseAfter(failures), {this, &Loader::Load});
struct RetryPolicy {
  /// The first one included.
  int attempts = std::numeric_limits<int>::max();
  /// Seconds after the first failure.
  float pause = 0;
  /// Each further failure multiplies the pause by this.
  float growth = 1;
  float longestPause = 60;
  /// Lets chance make each pause up to a quarter shorter or longer. Players who all fail in one moment must not all
  /// come back in one.
  bool spread = false;

  bool AllowsAnother(int failures) const { return failures < attempts; }
  float PauseAfter(int failures) const {
    const float usual = std::min(longestPause, pause * std::pow(growth, static_cast<float>(failures - 1)));
    return spread ? usual * Random::Instance().Number(0.75f, 1.25f) : usual;
  }
};

}  // namespace Pelzo
