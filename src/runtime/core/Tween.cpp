/*
 * Both routines hand over a rising fraction once per resumption and leave the final 1 to a call
 * after the loop, which also covers a duration of 0.
 */
#include "runtime/core/Tween.h"

#include "runtime/core/Clock.h"

namespace Pelzo {

Routine Tween(float seconds, std::function<void(float fraction)> apply) {
  for (double passed = 0; passed < seconds * (1 - Clock::Tolerance); passed += Time().Delta()) {
    apply(static_cast<float>(passed / seconds));
    co_await NextFrame();
  }
  apply(1);
}

Routine StepTween(float seconds, std::function<void(float fraction)> apply) {
  const int steps = static_cast<int>(seconds / Clock::FixedStepLength);
  for (int step = 0; step < steps; ++step) {
    // Four steps give 0, 0.25, 0.5 and 0.75.
    apply(static_cast<float>(step) / static_cast<float>(steps));
    co_await NextFrame();
  }
  apply(1);
}

}  // namespace Pelzo
