#pragma once

#include <cstdint>

namespace Pelzo::Sandbox {

using PlayerId = std::int64_t;
/// The player of a link that has yet to log in, and the owner of what belongs to the whole casino.
constexpr PlayerId Nobody = 0;
/// Players see their number, and would not believe that they are the first of a casino.
constexpr PlayerId FirstPlayer = 40'150'273;

}  // namespace Pelzo::Sandbox
