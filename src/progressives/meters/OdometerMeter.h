#pragma once

#include "progressives/meters/Odometer.h"
#include "progressives/meters/ProgressiveMeterBase.h"

namespace Pelzo {

/// A meter that shows an `Odometer` in a row that fits its width. A subclass gives the digits their look.
class OdometerMeter : public ProgressiveMeterBase {
 public:
  static void Describe(Description<OdometerMeter>& d);

  /// Raised when it has fitted another number of digits.
  Event<> ScalingAdjusted;

  /// The scale at which its digits would just fill it.
  float FittingScale() const { return fittingScale; }
  /// Keeps its digits from being larger than those of the meters beside it.
  void AdjustGroupScaling(float scale);

  void SetMeter(std::int64_t resetAmount) override;
  void ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) override;

 protected:
  void LateStep() override;

  /// Room divided by the row's width at full size.
  virtual float MeasureFittingScale() = 0;
  /// Called when the number of digits or the scale has changed.
  virtual void AdjustSpacing() = 0;
  /// Called in every frame.
  virtual void ShowDigits() = 0;

  /// Has the row fitted again, though it has as many digits as before.
  void Invalidate() { fittedDigits = -1; }
  const std::vector<OdometerDigit>& Digits() const { return odometer.Digits(); }
  int DigitCount() const { return static_cast<int>(Digits().size()); }
  virtual bool HasSeparatorAfter(int digitIndex) const;
  int SeparatorCount() const;
  float CurrentScale() const { return std::min(fittingScale, groupScale); }

  /// A factor on the advance of every digit and separator.
  float horizontalPositionOffset = 1;

 private:
  void Refresh();

  bool useCommaSeparation = false;
  Odometer odometer;
  int fittedDigits = 0;
  float fittingScale = std::numeric_limits<float>::max();
  float groupScale = std::numeric_limits<float>::max();
};

}  // namespace Pelzo
