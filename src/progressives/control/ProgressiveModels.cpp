#include "progressives/control/ProgressiveModels.h"

#include "model/ClampedSum.h"
#include "model/ScaleCoins.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

constexpr float PersonalRollupSeconds = 3;

}  // namespace

void LinkedProgressiveData::RecalculateCurrentAmount(double now) {
  const float growth = updateAmount.growthPerSecond;
  currentValueChanged |= growth != 0 || currentAmount != updateAmount;
  const std::int64_t increment = Casino::ScaleCoins(1, growth * static_cast<float>(now - updateTime));
  currentAmount = {Casino::ClampedSum(updateAmount.value, increment), growth};
}

void LinkedProgressiveData::ChangeMeter(IProgressiveMeter& meter) const {
  meter.ChangeMeter(currentAmount.value, currentAmount.growthPerSecond, IProgressiveMeter::OpenEnded);
}

void PersonalProgressiveData::UpdateRecieved(ProgressiveAmount amount) {
  ProgressiveDataBase::UpdateRecieved({amount.value});
  const std::int64_t rise = updateAmount.value - previousAmount.value;
  currentAmount.growthPerSecond = static_cast<float>(rise) / PersonalRollupSeconds;
  rollupEndTime = updateTime + (rise == 0 ? 0 : PersonalRollupSeconds);
}

void PersonalProgressiveData::ResetRecieved(ProgressiveAmount amount, double resetTime) {
  ProgressiveDataBase::ResetRecieved(amount, resetTime);
  rollupEndTime = resetTime;
}

void PersonalProgressiveData::SignalBetChanged() { ResetRecieved(updateAmount, Time().Real()); }

void PersonalProgressiveData::RecalculateCurrentAmount(double now) {
  currentValueChanged = now < rollupEndTime && previousAmount.value < updateAmount.value;
  if (currentValueChanged) {
    const float done = static_cast<float>(now - updateTime) / PersonalRollupSeconds;
    currentAmount.value = previousAmount.value + Casino::ScaleCoins(updateAmount.value - previousAmount.value, done);
  } else if (currentAmount != updateAmount) {
    currentAmount = updateAmount;
    currentValueSet = true;
  }
}

/// A meter that joins during a count goes on with it.
void PersonalProgressiveData::SetMeter(IProgressiveMeter& meter) const {
  meter.SetMeter(currentAmount.value);
  if (currentAmount.value != updateAmount.value) ChangeMeter(meter);
}

void PersonalProgressiveData::ChangeMeter(IProgressiveMeter& meter) const {
  meter.ChangeMeter(currentAmount.value, currentAmount.growthPerSecond, updateAmount.value);
}

}  // namespace Pelzo
