#pragma once

#include <bit>

#include "runtime/base/Maths.h"

namespace Pelzo {

/// `Lerp` for colours, channel by channel.
inline Color Blend(const Color& from, const Color& to, float t) {
  return std::bit_cast<Color>(Lerp(std::bit_cast<Vec4>(from), std::bit_cast<Vec4>(to), t));
}

inline float Blend(float from, float to, float t) { return Lerp(from, to, t); }

}  // namespace Pelzo
