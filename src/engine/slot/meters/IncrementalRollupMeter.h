#pragma once

#include "engine/slot/meters/RollupMeterBase.h"

namespace Pelzo::Games {

/// Counts in equal steps, spread over its time. Without a time, each roll-up takes just one step.
class IncrementalRollupMeterBase : public RollupMeterBase {
 public:
  void ChangeValue(std::int64_t value) override;

 protected:
  void Interrupt() override;
  void DisableStep() override;
  Routine Rollup(float rollupDuration) override;

  virtual std::int64_t IncrementAmount() const = 0;
  virtual void IncrementMeterValue();

 private:
  std::int64_t incrementCount = 0;
  bool rollupStarted = false;
  bool rollupFinished = false;
};

class IncrementalRollupMeter : public IncrementalRollupMeterBase {
 public:
  static void Describe(Description<IncrementalRollupMeter>& d);

 protected:
  std::int64_t IncrementAmount() const override { return fixedIncrementAmount; }

 private:
  int fixedIncrementAmount = 0;
};

}  // namespace Pelzo::Games
