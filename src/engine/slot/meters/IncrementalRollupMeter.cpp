/*
 * Raises the shown value in fixed steps, either spread over a duration or one for each roll-up.
 * The step count starts over with each new target, and two flags tell Interrupt whether a roll-up
 * has begun or ended.
 */
#include "engine/slot/meters/IncrementalRollupMeter.h"

namespace Pelzo::Games {

PELZO_REGISTER(IncrementalRollupMeter);

void IncrementalRollupMeter::Describe(Description<IncrementalRollupMeter>& d) {
  d.Base<RollupMeterBase>().Field("fixedIncrementAmount", &IncrementalRollupMeter::fixedIncrementAmount);
}

void IncrementalRollupMeterBase::ChangeValue(std::int64_t value) {
  incrementCount = 0;
  RollupMeterBase::ChangeValue(value);
}

void IncrementalRollupMeterBase::Interrupt() {
  StopCounting();
  const bool started = std::exchange(rollupStarted, false);
  if (std::exchange(rollupFinished, false)) return;
  // Without a time, an interrupt before the roll-up began still takes its one step.
  if (IncrementAmount() < 1 || rollupTime > 0) return ValueChanged(displayEndValue);
  if (!started) IncrementMeterValue();
}

void IncrementalRollupMeterBase::DisableStep() {
  if (std::exchange(rollupStarted, false)) SetValue(displayEndValue);
  RollupMeterBase::DisableStep();
}

Routine IncrementalRollupMeterBase::Rollup(float rollupDuration) {
  rollupStarted = true;
  const double amount = IncrementAmount();
  const double delta = static_cast<double>(displayEndValue) - displayStartValue;
  // No usable step size, so it jumps to the end.
  if (amount <= 0) {
    ValueChanged(displayEndValue);
  } else if (rollupDuration <= 0) {
    IncrementMeterValue();
  } else if (delta <= amount) {
    co_await Seconds(rollupDuration);
    ValueChanged(displayEndValue);
  } else {
    // From 0 to 250 by 100 makes 3 steps: 100 at once, then 200 and 250, each a third of the
    // duration later.
    const double steps = std::ceil(delta / amount);
    while (incrementCount < steps) {
      IncrementMeterValue();
      co_await Seconds(rollupDuration / steps);
    }
  }
  rollupFinished = true;
  FinishAtEndState();
}

void IncrementalRollupMeterBase::IncrementMeterValue() {
  // The cap keeps the last step from passing the end value.
  ValueChanged(std::min(displayStartValue + ++incrementCount * IncrementAmount(), displayEndValue));
}

}  // namespace Pelzo::Games
