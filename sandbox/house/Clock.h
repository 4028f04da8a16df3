#pragma once

#include <cstdint>
#include <functional>

namespace Pelzo::Sandbox {

/// Gives the server's time, in milliseconds since 1970.
using Clock = std::function<std::int64_t()>;

}  // namespace Pelzo::Sandbox
