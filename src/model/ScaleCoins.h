#pragma once

#include <cstdint>

namespace Pelzo::Casino {

enum class CoinRounding { TowardZero, NearestEven };

/// The product of coins and a factor as the server works it out: the factor counts as a decimal number of seven
/// significant digits, and nothing is lost before the one rounding. So 100 times 1.15 is 115, where floats give 114.
/// It stops at the ends of the range, and a factor that is infinite or no number gives 0.
std::int64_t ScaleCoins(std::int64_t amount, float factor, CoinRounding rounding = CoinRounding::TowardZero);

}  // namespace Pelzo::Casino
