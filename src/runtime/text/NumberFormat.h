#pragma once

#include <concepts>
#include <string>
#include <string_view>

namespace Pelzo {

/// Writes a number in a form that code or content names. The device's locale plays no part, and halves round away from
/// zero on the decimal digits, so 1.15 in the form "0.#" is 1.2.
///
///     "n0", "N2"      1,235   1,234.50   thousands separated, with so many decimals
///     "D2"            05                 at least so many digits
///     "00", "0.0#"    05      1234.5     a digit for each "0", and for each "#" where it matters
///     ""              1234.5             as it is
///
/// Any other form throws `std::invalid_argument`.
std::string FormatNumber(double number, std::string_view form);

/// The same for a number given by its digits, such as "-1234.5".
std::string FormatDecimal(std::string_view decimal, std::string_view form);

/// Keeps every digit, also of a number too large for a double.
template <std::integral Integer>
std::string FormatNumber(Integer number, std::string_view form) {
  return FormatDecimal(std::to_string(number), form);
}

}  // namespace Pelzo
