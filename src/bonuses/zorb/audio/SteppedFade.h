#pragma once

#include <optional>

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

/// The volumes of a fade, one for each frame. It counts its frames as if each took a fixed step.
///
///     for (SteppedFade fade(1, 0, 0.5f); fade.Advance();) {
///       player.SetVolume(fade.Volume());
///       co_await NextFrame();
///     }
class SteppedFade {
 public:
  SteppedFade(float from, float to, float seconds)
      : from(from), to(to), steps(from < 0 ? 0 : static_cast<int>(seconds / Clock::FixedStepLength + 0.001f)) {}

  /// False after the last step, and where the volume would fall below 0.
  bool Advance() { return ++step <= steps && Volume() >= 0; }
  float Volume() const { return from + (to - from) * step / steps; }

 private:
  float from;
  float to;
  int steps;
  int step = 0;
};

}  // namespace Pelzo::Games
