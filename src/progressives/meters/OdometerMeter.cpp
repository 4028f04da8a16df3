/*
 * Advances the odometer and decides when the row is laid out again. `Refresh` measures and spaces
 * the row just when the digit count differs from the one last fitted, then has the subclass draw.
 * `ChangeMeter` draws nothing itself, so its effect appears with the next `LateStep`.
 */
#include "progressives/meters/OdometerMeter.h"

#include "runtime/core/Clock.h"

namespace Pelzo {

void OdometerMeter::Describe(Description<OdometerMeter>& d) {
  d.Base<ProgressiveMeterBase>()
      .Field("useCommaSeparation", &OdometerMeter::useCommaSeparation)
      .Field("horizontalPositionOffset", &OdometerMeter::horizontalPositionOffset);
}

void OdometerMeter::AdjustGroupScaling(float scale) {
  const float before = CurrentScale();
  groupScale = scale;
  // After a change of count, `Refresh` will space the row anyway, with the new scale.
  if (CurrentScale() == before || fittedDigits != DigitCount() || Digits().empty()) return;
  AdjustSpacing();
  ShowDigits();
}

void OdometerMeter::SetMeter(std::int64_t resetAmount) {
  odometer.SetMeter(resetAmount);
  Refresh();
}

void OdometerMeter::ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) {
  odometer.ChangeMeter(currentAmount, growthPerSecond, knownFinalAmount);
}

void OdometerMeter::LateStep() {
  odometer.Advance(Time().Delta());
  if (!Digits().empty()) Refresh();
}

bool OdometerMeter::HasSeparatorAfter(int digitIndex) const {
  const int toTheRight = DigitCount() - 1 - digitIndex;
  return useCommaSeparation && toTheRight > 0 && toTheRight % 3 == 0;
}

int OdometerMeter::SeparatorCount() const {
  int count = 0;
  for (int i = 0; i < DigitCount(); ++i) count += HasSeparatorAfter(i);
  return count;
}

void OdometerMeter::Refresh() {
  // The new count is stored first, so that a `ScalingAdjusted` listener calling
  // `AdjustGroupScaling` gets past its check.
  if (std::exchange(fittedDigits, DigitCount()) != DigitCount()) {
    fittingScale = MeasureFittingScale();
    AdjustSpacing();
    ScalingAdjusted();
  }
  ShowDigits();
}

}  // namespace Pelzo
