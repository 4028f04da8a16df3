#include "model/ScaleCoins.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Pelzo::Casino {
namespace {

__extension__ using WideCoins = __int128;

/// The value `digits` times ten to the `exponent`.
struct SevenDigits {
  explicit SevenDigits(float positive) {
    std::string text = fmt::format("{:.6e}", positive);  // "1.150000e+00"
    exponent = std::stoi(text.substr(9)) - 6;
    digits = std::stoi(text.erase(1, 1));
  }

  int digits;
  int exponent;
};

}  // namespace

std::int64_t ScaleCoins(std::int64_t amount, float factor, CoinRounding rounding) {
  if (!std::isfinite(factor)) return 0;
  constexpr WideCoins Most = std::numeric_limits<std::int64_t>::max();
  const SevenDigits decimal(std::abs(factor));
  WideCoins product = WideCoins(amount) * decimal.digits * (amount < 0 ? -1 : 1);
  WideCoins divisor = 1;
  for (int i = 0; i < decimal.exponent && product <= Most; ++i) product *= 10;
  for (int i = 0; i > decimal.exponent && divisor <= 2 * product; --i) divisor *= 10;

  WideCoins whole = product / divisor;
  const WideCoins twiceTheRest = product % divisor * 2;
  if (rounding == CoinRounding::NearestEven && twiceTheRest + whole % 2 > divisor) ++whole;
  return static_cast<std::int64_t>(std::min(whole, Most)) * ((amount < 0) == (factor < 0) ? 1 : -1);
}

}  // namespace Pelzo::Casino
