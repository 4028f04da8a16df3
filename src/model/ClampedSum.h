#pragma once

#include <cstdint>
#include <limits>

namespace Pelzo::Casino {

/// Adds numbers from the server, which may be anything, and stops at the ends of the range.
inline std::int64_t ClampedSum(std::int64_t first, std::int64_t second) {
  using Limits = std::numeric_limits<std::int64_t>;
  std::int64_t sum = 0;
  if (!__builtin_add_overflow(first, second, &sum)) return sum;
  return second > 0 ? Limits::max() : Limits::min();
}

/// The same for what is left of the first.
inline std::int64_t ClampedDifference(std::int64_t first, std::int64_t second) {
  using Limits = std::numeric_limits<std::int64_t>;
  std::int64_t difference = 0;
  if (!__builtin_sub_overflow(first, second, &difference)) return difference;
  return second > 0 ? Limits::min() : Limits::max();
}

}  // namespace Pelzo::Casino
