#pragma once

#include <cstdint>
#include <optional>

#include "runtime/base/Callback.h"
#include "runtime/core/Routine.h"
#include "runtime/text/NumberFormat.h"
#include "runtime/text/TextPattern.h"

/// Writes coin amounts, reads them back, and counts from one to another.
namespace Pelzo::Casino::CoinUtils {

/// "1,234,567", on every device.
template <class Number>
std::string ConvertNumberToCoinString(Number coins) {
  return FormatNumber(coins, "n0");
}

/// Gives none for a text that is no whole number once its separators are gone.
std::optional<std::int64_t> ConvertCoinStringToNumber(std::string_view coinString);

enum class Ease {
  None,
  EaseIn,  ///< Rushes through nine tenths of the change, then savours the rest.
};

/// A count from one amount up to another. One that goes down shows its end at once.
struct CoinChange {
  std::int64_t startCoins = 0;
  std::int64_t endCoins = 0;
  float duration = 0;
  Ease ease = Ease::None;
  /// A pattern in which the amount takes the place of `replaceValue`. Without one the amount stands alone.
  std::string textValue;
  std::string replaceValue{Placeholder};
  /// Appends an "x".
  bool isMultiplierValue = false;
};

/// Shows the count, one step a frame. In the frame after the last step it shows the exact end and calls back; a count
/// that is stopped does neither.
///
///     Run(count, IterateCoinChange(label, {shown, balance, 2}, {this, &Meter::CountedHandler}));
Routine IterateCoinChange(Ref<ITextSink> textField, CoinChange change, Callback<> callback = {});

/// The text of a count at one moment.
std::string IterateCoinChangeLinear(std::int64_t startCoins, std::int64_t endCoins, float time, float duration);
std::string IterateCoinChangeEase(std::int64_t startCoins, std::int64_t endCoins, float time, float duration);

}  // namespace Pelzo::Casino::CoinUtils
