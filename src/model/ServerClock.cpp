#include "model/ServerClock.h"

#include <cmath>

#include "model/ClampedSum.h"

namespace Pelzo::Casino {

std::int64_t ServerClock::Now() const {
  const auto wholeSeconds = static_cast<std::int64_t>(Time().Real() + Clock::Tolerance);
  return ClampedSum(setting.time, wholeSeconds * 1000 - setting.offset);
}

void ServerClock::Capture(std::int64_t serverTime) {
  if (serverTime < 0 || serverTime == setting.time) return;
  setting = {serverTime, std::llrint(Time().Real()) * 1000};  // Halves go to the even neighbour.
}

}  // namespace Pelzo::Casino
