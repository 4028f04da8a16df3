#pragma once

#include <optional>
#include <vector>

#include "integration/ProgressiveTypes.h"
#include "runtime/base/Ref.h"

namespace Pelzo {

struct ProgressiveAmount {
  std::int64_t value = 0;
  float growthPerSecond = 0;

  bool operator==(const ProgressiveAmount&) const = default;
};

/// The value of one level at one bet stop, and those who show it. It runs on the unscaled clock. A subclass says how
/// the value moves between the server's words.
class ProgressiveDataBase {
 public:
  virtual ~ProgressiveDataBase() = default;

  void Add(IProgressiveMeter& meter);
  void Add(IProgressiveAvailability& listener);
  void Remove(IProgressiveMeter& meter) { std::erase(progressiveMeters, &meter); }
  void Remove(IProgressiveAvailability& listener) { std::erase(availabilityListeners, &listener); }

  std::int64_t GetCurrentValue();
  float UpdateGrowthPerSecond() const { return updateAmount.growthPerSecond; }

  virtual void UpdateRecieved(ProgressiveAmount amount);
  /// Jumps to an amount that has held since `resetTime`.
  virtual void ResetRecieved(ProgressiveAmount amount, double resetTime);
  virtual void SignalBetChanged() {}
  /// Tells meters and listeners what has changed. Without any it costs nothing.
  void UpdateMeters();

 protected:
  virtual void RecalculateCurrentAmount(double now) = 0;
  virtual bool IsAvailable() const { return true; }
  virtual void SetMeter(IProgressiveMeter& meter) const { meter.SetMeter(currentAmount.value); }
  virtual void ChangeMeter(IProgressiveMeter& meter) const = 0;

  /// The server's latest word, and the time from which it holds.
  ProgressiveAmount updateAmount;
  double updateTime = 0;
  ProgressiveAmount previousAmount;
  ProgressiveAmount currentAmount;
  // Whether the current amount has moved, or jumped, since the meters were last told.
  bool currentValueChanged = false;
  bool currentValueSet = false;

 private:
  void CalculateCurrentValue();
  void TellValue();
  void TellAvailability();

  std::vector<Ref<IProgressiveMeter>> progressiveMeters;
  std::vector<Ref<IProgressiveAvailability>> availabilityListeners;
  std::optional<bool> currentAvailability;
  std::optional<double> currentValueCalculationTime;
};

}  // namespace Pelzo
