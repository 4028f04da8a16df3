#pragma once

#include <cstdint>
#include <string>

namespace Pelzo::Casino {

/// A shortened number and its suffix, kept apart.
struct AbbreviatedNumber {
  enum class NumberPostFix { Thousand, Million, Billion, Trillion, Quadrillion };

  double value = 0;
  std::string modifier;  ///< Empty when the number was not shortened.
};

/// How a number is to be shortened.
struct Abbreviation {
  /// Numbers below this one are written in full. In spite of its name it is no count of digits.
  std::int64_t minimumDigitThreshold = 7;
  /// "M" in place of " Million".
  bool shortenedIdentifier = false;
  /// A form of `FormatNumber`.
  std::string returnFormat = "0.#";
  /// Otherwise the decimals that the form leaves out are cut off.
  bool round = true;
  /// The decimals that rounding leaves from 100 units up: 123,456 is "123K" with none and "123.5K" with one.
  int upperPartDecimals = 0;
};

/// Shortens large numbers with a suffix: "12.3K", "2.5 Billion".
namespace NumberAbbreviationUtility {

std::string GetAbbreviatedNumber(std::int64_t number, const Abbreviation& how = {});
/// Leaves numbers below a million whole.
AbbreviatedNumber GetAbbreviatedNumberWithSeperation(std::int64_t number, const Abbreviation& how = {});

std::string GetNumberModifier(AbbreviatedNumber::NumberPostFix postFix, bool shortenedIdentifier = false);
/// Cuts towards zero.
double Truncate(double number, int digitsAfterDecimal);

}  // namespace NumberAbbreviationUtility
}  // namespace Pelzo::Casino
