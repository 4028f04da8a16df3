#include "progressives/control/ProgressiveDataBase.h"

#include <algorithm>

#include "runtime/core/Clock.h"

namespace Pelzo {

void ProgressiveDataBase::Add(IProgressiveMeter& meter) {
  progressiveMeters.emplace_back(meter);
  CalculateCurrentValue();
  SetMeter(meter);
}

void ProgressiveDataBase::Add(IProgressiveAvailability& listener) {
  availabilityListeners.emplace_back(listener);
  if (currentAvailability) listener.SetAvailability(*currentAvailability);
}

std::int64_t ProgressiveDataBase::GetCurrentValue() {
  CalculateCurrentValue();
  return currentAmount.value;
}

void ProgressiveDataBase::UpdateRecieved(ProgressiveAmount amount) {
  // It holds from the start of this frame. A long sleep is no part of that, as the server has counted its growth.
  updateTime = Time().Real() - std::min<double>(Time().UnscaledDelta(), Clock::LongestFrame);
  previousAmount = currentValueCalculationTime ? currentAmount : amount;
  updateAmount = amount;
  if (currentAmount.value == 0) CalculateCurrentValue();
}

void ProgressiveDataBase::ResetRecieved(ProgressiveAmount amount, double resetTime) {
  currentValueSet = true;
  currentValueCalculationTime.reset();
  UpdateRecieved(amount);
  updateTime = resetTime;
}

void ProgressiveDataBase::UpdateMeters() {
  std::erase(progressiveMeters, Ref<IProgressiveMeter>());
  std::erase(availabilityListeners, Ref<IProgressiveAvailability>());
  if (progressiveMeters.empty() && availabilityListeners.empty()) return;
  CalculateCurrentValue();
  TellValue();
  TellAvailability();
}

void ProgressiveDataBase::CalculateCurrentValue() {
  const double now = Time().Real();
  if (std::exchange(currentValueCalculationTime, now) != now) RecalculateCurrentAmount(now);
}

void ProgressiveDataBase::TellValue() {
  const bool jumped = std::exchange(currentValueSet, false);
  if (!std::exchange(currentValueChanged, false) && !jumped) return;
  for (const auto& meter : progressiveMeters) jumped ? SetMeter(*meter) : ChangeMeter(*meter);
}

void ProgressiveDataBase::TellAvailability() {
  const bool available = IsAvailable();
  if (std::exchange(currentAvailability, available) == available) return;
  // A listener may well switch a meter or another listener on or off.
  for (const auto& listener : std::vector(availabilityListeners)) {
    if (listener) listener->SetAvailability(available);
  }
}

}  // namespace Pelzo
