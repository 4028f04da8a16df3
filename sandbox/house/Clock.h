#pragma once

#include <cstdint>
#include <functional>

namespace Pelzo::Sandbox {

/// Gives the server's time, in milliseconds since 1970.
using Clock = std::function<std::int64_t()>;

constexpr std::int64_t Minute = 60'000;
constexpr std::int64_t Hour = 60 * Minute;
constexpr std::int64_t Day = 24 * Hour;

/// A client's countdown ends a little early, and what it claims then is granted.
constexpr std::int64_t EarlyClaim = 2'000;

constexpr std::int64_t MidnightAfter(std::int64_t time) { return (time / Day + 1) * Day; }

/// The moment at which every scenario begins, so that the calendar is always the same: Friday 15 January 2027, 08:00
/// UTC.
constexpr std::int64_t ScenarioStartTime = 1'800'000'000'000;

}  // namespace Pelzo::Sandbox
