#include "model/NumberAbbreviationUtility.h"

#include <cmath>

#include "runtime/base/Text.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Casino::NumberAbbreviationUtility {
namespace {

using NumberPostFix = AbbreviatedNumber::NumberPostFix;

struct Unit {
  std::int64_t size;
  const char* shortSuffix;
  const char* longSuffix;
};

// In the order of `NumberPostFix`. " Tillion" is spelled so because the leaderboard makes its "til" from it.
constexpr Unit Units[] = {
    {1'000, "K", "K"},
    {1'000'000, "M", " Million"},
    {1'000'000'000, "B", " Billion"},
    {1'000'000'000'000, "T", " Tillion"},
    {1'000'000'000'000'000, "Q", " Quadrillion"},
};
constexpr std::size_t LargestUnit = std::size(Units) - 1;

double Round(double number, int decimals) {
  const double scale = std::pow(10, decimals);
  return std::round(number * scale) / scale;
}

std::string Write(double value, const Abbreviation& how) {
  // A form without a point counts whole, as `npos + 1` is 0.
  const int decimals = static_cast<int>(how.returnFormat.size() - (how.returnFormat.find('.') + 1));
  return FormatNumber(how.round ? value : Truncate(value, decimals), how.returnFormat);
}

/// The number's text and its suffix. Only numbers from the first of `smallest` up are shortened.
std::pair<std::string, std::string> Shorten(std::int64_t number, const Abbreviation& how, NumberPostFix smallest) {
  auto unit = static_cast<std::size_t>(smallest);
  if (number < how.minimumDigitThreshold || number < Units[unit].size) return {FormatNumber(number, "n0"), ""};
  while (unit < LargestUnit && number >= Units[unit + 1].size) ++unit;

  double value = static_cast<double>(number) / static_cast<double>(Units[unit].size);
  if (unit < LargestUnit && value >= 100) {
    if (how.round) value = Round(value, how.upperPartDecimals);
    if (value > 999) {
      value /= 1000;
      ++unit;
    }
  }
  return {Write(value, how), GetNumberModifier(static_cast<NumberPostFix>(unit), how.shortenedIdentifier)};
}

}  // namespace

std::string GetAbbreviatedNumber(std::int64_t number, const Abbreviation& how) {
  const auto [text, suffix] = Shorten(number, how, NumberPostFix::Thousand);
  return text + suffix;
}

AbbreviatedNumber GetAbbreviatedNumberWithSeperation(std::int64_t number, const Abbreviation& how) {
  const auto [text, suffix] = Shorten(number, how, NumberPostFix::Million);
  return {.value = ParseNumber<double>(ReplaceAll(text, ",", "")).value_or(0), .modifier = suffix};
}

std::string GetNumberModifier(NumberPostFix postFix, bool shortenedIdentifier) {
  const auto unit = static_cast<std::size_t>(postFix);
  if (unit > LargestUnit) return "";
  return shortenedIdentifier ? Units[unit].shortSuffix : Units[unit].longSuffix;
}

double Truncate(double number, int digitsAfterDecimal) {
  const double scale = std::pow(10, digitsAfterDecimal);
  return std::trunc(number * scale) / scale;
}

}  // namespace Pelzo::Casino::NumberAbbreviationUtility
