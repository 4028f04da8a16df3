/*
 * Moves a shown number to its target over time, frame by frame. ChangeValue sets the target, and
 * Perform starts the routine that closes the gap. Interrupt and DisableStep both go straight to
 * the end value.
 */
#include "engine/slot/meters/RollupMeterBase.h"

#include "runtime/core/Clock.h"

namespace Pelzo::Games {

PELZO_REGISTER(RollupMeter);

void RollupMeterBase::Describe(Description<RollupMeterBase>& d) {
  d.Base<MeterBase>()
      .Field("rollupTime", &RollupMeterBase::rollupTime)
      .Field("valueChangedSound", &RollupMeterBase::valueChangedSound);
}

void RollupMeterBase::SetValue(std::int64_t value) {
  // Asked before StopCounting, after which the routine no longer counts as running.
  if (count.IsRunning()) Abandon();
  StopCounting();
  currentDisplayValue = displayStartValue = displayEndValue = value;
  WriteLabel();
}

void RollupMeterBase::ChangeValue(std::int64_t value) {
  StopCounting();
  // A count cut short goes on from the number on display.
  displayStartValue = currentDisplayValue;
  displayEndValue = value;
}

float RollupMeterBase::RollupToChangedValue() {
  RollupToChangedValue(rollupTime);
  // Nothing runs while inactive, so there is no time to wait for.
  return IsActiveAndEnabled() ? rollupTime : 0;
}

void RollupMeterBase::RollupToChangedValue(float rollupDuration) {
  if (IsActiveAndEnabled()) Run(count, Rollup(rollupDuration));
}

void RollupMeterBase::Perform() {
  if (!IsActiveAndEnabled()) return FinishAtEndState();
  RollupToChangedValue();
}

void RollupMeterBase::Interrupt() {
  StopCounting();
  if (currentDisplayValue != displayEndValue) ValueChanged(displayEndValue);
}

void RollupMeterBase::DisableStep() {
  tick.Stop();
  // Checked before SetValue, which clears rollingUp.
  if (rollingUp || IsRunning()) SetValue(displayEndValue);
  Abandon();
}

void RollupMeterBase::ValueChanged(std::int64_t newMeterValue) {
  currentDisplayValue = newMeterValue;
  WriteLabel();
}

Routine RollupMeterBase::Rollup(float rollupDuration) {
  if (currentDisplayValue != displayStartValue) ValueChanged(displayStartValue);
  const double delta = static_cast<double>(displayEndValue) - displayStartValue;
  // Only a rise is counted. An equal or lower target skips the loop.
  rollingUp = delta > 0;
  for (double elapsed = 0; rollingUp && elapsed < rollupDuration - Clock::Tolerance;) {
    co_await NextFrame();
    elapsed += Time().Delta();
    const double share = elapsed / rollupDuration;
    // From 100 to 300 over 2 seconds, 0.5 seconds give a share of 0.25 and show 150. A full share
    // takes the exact end value, free of rounding.
    const auto value = share < 1 ? displayStartValue + static_cast<std::int64_t>(delta * share) : displayEndValue;
    // Frames that do not change the whole number neither write nor sound.
    if (value == currentDisplayValue) continue;
    ValueChanged(value);
    if (valueChangedSound) tick = valueChangedSound.Play();
  }
  FinishAtEndState();
}

void RollupMeterBase::StopCounting() {
  count.Stop();
  rollingUp = false;
}

}  // namespace Pelzo::Games
