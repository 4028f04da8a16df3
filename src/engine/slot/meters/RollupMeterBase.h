#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/slot/meters/MeterBase.h"

namespace Pelzo::Games {

/// A meter that counts up to a new value. A lower one is jumped to. Whatever cuts the count short leaves the end shown.
class RollupMeterBase : public MeterBase {
 public:
  static void Describe(Description<RollupMeterBase>& d);

  float RollupTime() const { return rollupTime; }
  bool RollingUp() const { return rollingUp; }

  void SetValue(std::int64_t value) override;
  /// Stops a count where it is. Nothing moves until the next.
  void ChangeValue(std::int64_t value) override;
  /// Gives the seconds that it takes: 0 for a meter that is switched off, which starts nothing.
  virtual float RollupToChangedValue();
  virtual void RollupToChangedValue(float rollupDuration);

 protected:
  void Perform() override;
  void Interrupt() override;
  void DisableStep() override;

  virtual void ValueChanged(std::int64_t newMeterValue);
  /// Must end in `FinishAtEndState`.
  virtual Routine Rollup(float rollupDuration);
  void StopCounting();

  float rollupTime = 0;
  std::int64_t displayStartValue = 0;
  std::int64_t displayEndValue = 0;

 private:
  GameClip valueChangedSound{*this};
  AudioPlayback tick;
  RoutineHandle count;
  bool rollingUp = false;
};

class RollupMeter : public RollupMeterBase {};

}  // namespace Pelzo::Games
