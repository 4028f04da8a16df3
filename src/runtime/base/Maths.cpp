/*
 * Reads colours from hex text and computes single time steps of a smoothed movement.
 */
#include "runtime/base/Maths.h"

#include <charconv>

namespace Pelzo {

std::optional<Color> Color::Parse(std::string_view text) {
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
  std::uint32_t rgba = 0;
  const char* end = text.data() + text.size();
  if (std::from_chars(text.data() + 1, end, rgba, 16).ptr != end) return std::nullopt;
  // Six digits give no alpha: 0xFF8000 becomes 0xFF8000FF, which is opaque.
  if (text.size() == 7) rgba = rgba << 8 | 0xff;
  return FromBytes(rgba >> 24, rgba >> 16 & 0xff, rgba >> 8 & 0xff, rgba & 0xff);
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
  if (deltaTime <= 0) return current;
  const float omega = 2 / std::max(smoothTime, 0.0001f);
  const float x = omega * deltaTime;
  // Approximates e^-x and stays between 0 and 1 for any step, so a long frame cannot make the
  // movement swing wider.
  const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  const float distance = current - target;
  const float push = (velocity + omega * distance) * deltaTime;
  const float next = target + (distance + push) * decay;
  // From 0 towards 10, a `next` of 10.2 has passed, so 10 is returned and the velocity dropped.
  const bool passed = (current < target) == (next > target);
  velocity = passed ? 0 : (velocity - omega * push) * decay;
  return passed ? target : next;
}

}  // namespace Pelzo
