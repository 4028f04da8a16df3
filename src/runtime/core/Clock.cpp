#include "runtime/core/Clock.h"

#include <algorithm>

#include "runtime/core/Application.h"

namespace Pelzo {

void Clock::BeginFrame(double realSeconds) {
  const double scaledSeconds = std::min(realSeconds * scale, LongestFrame);
  ++frame;
  real += realSeconds;
  scaled += scaledSeconds;
  unscaledDelta = static_cast<float>(realSeconds);
  delta = static_cast<float>(scaledSeconds);
}

bool Clock::NextFixedStep() {
  inFixedStep = static_cast<double>(fixedSteps + 1) * FixedStepLength <= scaled + Tolerance;
  if (inFixedStep) ++fixedSteps;
  return inFixedStep;
}

Clock& Time() { return App().GetClock(); }

}  // namespace Pelzo
