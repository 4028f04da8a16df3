#pragma once

#include <optional>
#include <string>
#include <vector>

#include "integration/ProgressiveTypes.h"

namespace Pelzo {

/// One decimal place of an odometer.
struct OdometerDigit {
  enum class RollingState { NotRolling, Indefinitely, OneDigit };

  int value = 0;
  /// How far it has rolled towards the next value, from 0 to 1.
  float progress = 0;
  /// Steps a second.
  float speed = 0;
  RollingState state = RollingState::NotRolling;
};

/// Turns the stream of a jackpot's values into rolling digits, without following every coin. Places that change more
/// than ten times a second are a blur. The first slower one, the starting digit, rolls at its true rate, and carries
/// into those on its left. It knows nothing of how the digits look.
class Odometer final : public IProgressiveMeter {
 public:
  /// The most significant first. There are none until the first value.
  const std::vector<OdometerDigit>& Digits() const { return digits; }
  bool IsRolling() const { return rollingUp; }
  /// What a player would read. A blurred digit counts as 5.
  double GetDisplayValue() const;

  void SetMeter(std::int64_t resetAmount) override;
  void ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) override;
  void Advance(float seconds);

 private:
  bool IsOpenEnded() const { return savedKnownFinalAmount == OpenEnded; }
  int LastIndex() const { return static_cast<int>(digits.size()) - 1; }
  /// The digits up to the starting digit.
  std::string GetLeftmostValue() const;

  void Show(const std::string& text);
  void HandleLinkedDiscrepancy();
  void StepSlowly();
  void RollAt(float growthPerSecond);
  void StartCascade(float growthPerSecond);

  /// Says whether the digits are still the same ones afterwards.
  bool CompleteStep(int index);
  void StepOnce(int index, float progress);
  void BeginRollOver();
  void Correct();
  bool IsValueFinal() const;

  std::vector<OdometerDigit> digits;
  int cascadingStartingIndex = 0;
  float currentGrowthPerSecond = 0;
  bool rollingUp = false;
  /// The shown value is off, and is put right when the starting digit next passes from 9 to 0.
  bool waitingForNextRollover = false;

  std::int64_t lastCurrentAmount = 0;
  std::int64_t savedKnownFinalAmount = OpenEnded;
  /// The value that was last set, or rolled towards.
  std::int64_t previousFinalAmount = OpenEnded;
  /// The value last stepped to in slow growth.
  std::optional<std::int64_t> singleRollupDestinationValue;
};

}  // namespace Pelzo
