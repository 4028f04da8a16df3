#pragma once

#include <cstdint>
#include <map>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// Pushes that show a new player's event queue at work: one event that comes twice, two that merge, and a promotion
/// that ends after a minute. They are listed by the time at which they are due, in milliseconds like `now`.
std::multimap<std::int64_t, Json> Demonstration(std::int64_t now);

}  // namespace Pelzo::Sandbox
