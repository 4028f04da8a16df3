#include "progressives/meters/Odometer.h"

#include <algorithm>

#include "runtime/core/Random.h"

namespace Pelzo {
namespace {

using enum OdometerDigit::RollingState;

constexpr float FastestSpinSpeed = 17;
constexpr float MaxGrowthPerSecond = 10;
constexpr float MinGrowthPerSecond = 1;
constexpr double DiscrepancyPercentage = 0.05;
/// Single steps come up to once a second, and each must be over before the next.
constexpr float SingleStepSpeed = 2;

}  // namespace

double Odometer::GetDisplayValue() const {
  double shown = 0;
  for (int i = 0; i <= LastIndex(); ++i)
    shown = shown * 10 + (rollingUp && i > cascadingStartingIndex ? 5 : digits[i].value);
  return shown;
}

void Odometer::SetMeter(std::int64_t resetAmount) {
  previousFinalAmount = std::max<std::int64_t>(resetAmount, 0);
  Show(std::to_string(previousFinalAmount));
}

void Odometer::ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) {
  lastCurrentAmount = std::max<std::int64_t>(currentAmount, 0);
  savedKnownFinalAmount = knownFinalAmount;
  if (IsOpenEnded()) {
    // A pool stands still when it has just been won, and then every digit counts.
    if (!(growthPerSecond > 0) || digits.empty()) return SetMeter(currentAmount);
    HandleLinkedDiscrepancy();
    if (growthPerSecond < MinGrowthPerSecond) return StepSlowly();
  } else if (knownFinalAmount == previousFinalAmount) {
    return;
  }
  if (!waitingForNextRollover) RollAt(growthPerSecond);
}

void Odometer::Advance(float seconds) {
  // From the left, so that a carry does not move a digit twice in one frame.
  for (int fromRight = LastIndex(); fromRight >= 0; --fromRight) {
    const auto digit = [&]() -> OdometerDigit& { return digits[LastIndex() - fromRight]; };
    if (digit().state == NotRolling) continue;
    digit().progress += digit().speed * seconds;
    while (digit().progress >= 1) {
      if (!CompleteStep(LastIndex() - fromRight)) return;
    }
  }
}

std::string Odometer::GetLeftmostValue() const {
  std::string text;
  for (int i = 0; i <= cascadingStartingIndex; ++i) text += static_cast<char>('0' + digits[i].value);
  return text;
}

void Odometer::Show(const std::string& text) {
  digits.clear();
  for (const char figure : text) digits.push_back({.value = figure - '0'});
  cascadingStartingIndex = 0;
  rollingUp = waitingForNextRollover = false;
  singleRollupDestinationValue.reset();
}

void Odometer::HandleLinkedDiscrepancy() {
  const auto [smaller, larger] = std::minmax({GetDisplayValue(), static_cast<double>(lastCurrentAmount)});
  if (larger <= smaller * (1 + DiscrepancyPercentage)) return;
  if (rollingUp) {
    waitingForNextRollover = true;
  } else {
    SetMeter(lastCurrentAmount);
  }
}

/// A jump by more than one coin is left to the check for discrepancies.
void Odometer::StepSlowly() {
  if (rollingUp) SetMeter(lastCurrentAmount);
  const std::int64_t step = lastCurrentAmount - singleRollupDestinationValue.value_or(lastCurrentAmount);
  if (step >= 0) singleRollupDestinationValue = lastCurrentAmount;
  if (step != 1) return;
  for (OdometerDigit& digit : digits) digit.speed = SingleStepSpeed;
  StepOnce(LastIndex(), 0);
}

void Odometer::RollAt(float growthPerSecond) {
  if (!rollingUp || growthPerSecond > currentGrowthPerSecond) {
    if (digits.size() != std::to_string(lastCurrentAmount).size()) SetMeter(lastCurrentAmount);
    StartCascade(growthPerSecond);
  } else if (IsOpenEnded() && growthPerSecond < currentGrowthPerSecond) {
    waitingForNextRollover = true;
  }
  previousFinalAmount = savedKnownFinalAmount;
}

void Odometer::StartCascade(float growthPerSecond) {
  float rate = currentGrowthPerSecond = growthPerSecond;
  int index = LastIndex();
  for (; index > 0 && rate > MaxGrowthPerSecond; --index, rate /= 10) {
    Random& random = Random::Instance();
    digits[index] = {random.Integer(0, 9), random.Number(), FastestSpinSpeed, Indefinitely};
  }
  cascadingStartingIndex = index;
  for (int i = 0; i <= index; ++i) digits[i].speed = std::min(rate, FastestSpinSpeed);
  rollingUp = true;
  const bool wasResting = std::exchange(digits[index].state, Indefinitely) == NotRolling;
  if (wasResting && digits[index].value == 9) BeginRollOver();
}

bool Odometer::CompleteStep(int index) {
  OdometerDigit& digit = digits[index];
  digit.value = (digit.value + 1) % 10;
  digit.progress -= 1;
  if (digit.state == OneDigit) digit = {.value = digit.value, .speed = digit.speed};
  if (!rollingUp || index != cascadingStartingIndex) return true;

  // The digits that were carried into land with this one, so that the number is never read half way.
  for (int i = 0; i < index; ++i) {
    if (digits[i].state == OneDigit) CompleteStep(i);
  }
  if (IsValueFinal()) return SetMeter(previousFinalAmount), false;
  if (digit.value != 9) return true;
  if (waitingForNextRollover) return Correct(), false;
  BeginRollOver();
  return true;
}

/// A 9 takes the digit on its left along, and that may be a new one.
void Odometer::StepOnce(int index, float progress) {
  if (index < 0) {
    digits.insert(digits.begin(), {.speed = digits.front().speed});
    ++cascadingStartingIndex;
    index = 0;
  }
  if (digits[index].state != NotRolling) return;
  digits[index].state = OneDigit;
  digits[index].progress = progress;
  if (digits[index].value == 9) StepOnce(index - 1, progress);
}

void Odometer::BeginRollOver() {
  StepOnce(cascadingStartingIndex - 1, std::min(digits[cascadingStartingIndex].progress, 1.f));
}

/// The leading digits stay, so that the eye sees no jump. If they are far off too, the next change sets them.
void Odometer::Correct() {
  const std::string leading = GetLeftmostValue();
  const std::string truth = std::string(digits.size(), '0') + std::to_string(lastCurrentAmount);
  Show(leading + truth.substr(truth.size() - (digits.size() - leading.size())));
}

bool Odometer::IsValueFinal() const {
  if (IsOpenEnded()) return false;
  const std::string last = std::to_string(previousFinalAmount);
  return last.size() == digits.size() && last.starts_with(GetLeftmostValue());
}

}  // namespace Pelzo
