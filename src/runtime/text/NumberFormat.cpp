#include "runtime/text/NumberFormat.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace Pelzo {
namespace {

struct Form {
  std::size_t leastDigits = 1;
  std::size_t leastDecimals = 0;
  std::size_t mostDecimals = 0;
  bool grouped = false;
};

std::pair<std::string_view, std::string_view> SplitAtPoint(std::string_view text) {
  const std::size_t point = text.find('.');
  return {text.substr(0, point), point == text.npos ? "" : text.substr(point + 1)};
}

Form ReadForm(std::string_view form) {
  if (form.size() == 2 && form[1] >= '0' && form[1] <= '9') {
    const std::size_t count = form[1] - '0';
    if (form[0] == 'n' || form[0] == 'N') return {.leastDecimals = count, .mostDecimals = count, .grouped = true};
    if (form[0] == 'd' || form[0] == 'D') return {.leastDigits = count};
  }
  const auto [whole, decimals] = SplitAtPoint(form);
  if (whole.find_first_not_of("0#") != whole.npos || decimals.find_first_not_of("0#") != decimals.npos) {
    throw std::invalid_argument(fmt::format(R"("{}" is no number form. Write one like "n0", "D2" or "0.#".)", form));
  }
  const auto zeros = [](std::string_view text) -> std::size_t { return std::ranges::count(text, '0'); };
  return {.leastDigits = zeros(whole), .leastDecimals = zeros(decimals), .mostDecimals = decimals.size()};
}

/// The digits of a number without a sign, times ten to the power of `decimals`, rounded.
std::string ScaledDigits(std::string_view number, std::size_t decimals) {
  const auto [whole, fraction] = SplitAtPoint(number);
  // The leading zero takes a carry.
  std::string digits = fmt::format("0{}{:0<{}}", whole, fraction, decimals + 1);
  const std::size_t kept = 1 + whole.size() + decimals;
  const bool roundsUp = digits[kept] >= '5';
  digits.resize(kept);
  if (roundsUp) {
    const std::size_t raised = digits.find_last_not_of('9');
    ++digits[raised];
    std::fill(digits.begin() + raised + 1, digits.end(), '0');
  }
  return digits;
}

}  // namespace

std::string FormatDecimal(std::string_view decimal, std::string_view formText) {
  if (formText.empty()) return std::string(decimal);
  const Form form = ReadForm(formText);
  const bool negative = decimal.starts_with('-');
  const std::string digits = ScaledDigits(decimal.substr(negative), form.mostDecimals);

  std::string whole = digits.substr(0, digits.size() - form.mostDecimals);
  std::string decimals = digits.substr(whole.size());
  while (decimals.size() > form.leastDecimals && decimals.ends_with('0')) decimals.pop_back();
  whole.erase(0, whole.find_first_not_of('0'));
  if (whole.size() < form.leastDigits) whole.insert(0, form.leastDigits - whole.size(), '0');
  for (std::size_t left = whole.size(); form.grouped && left > 3;) whole.insert(left -= 3, 1, ',');

  const bool signShows = negative && digits.find_first_not_of('0') != digits.npos;
  return (signShows ? "-" : "") + whole + (decimals.empty() ? "" : ".") + decimals;
}

std::string FormatNumber(double number, std::string_view form) {
  std::array<char, 400> buffer;  // The smallest double has 324 decimals.
  char* end = std::to_chars(buffer.begin(), buffer.end(), number, std::chars_format::fixed).ptr;
  return FormatDecimal({buffer.begin(), end}, std::isfinite(number) ? form : "");
}

}  // namespace Pelzo
