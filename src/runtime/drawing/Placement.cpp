/*
 * Carries rectangles into another plane and points back out of it.
 */
#include "runtime/drawing/Placement.h"

namespace Pelzo {

Rect Placement::Apply(const Rect& rect) const {
  const Vec2 center = Apply(rect.Center());
  // For example, a 2 by 1 rectangle given a quarter turn reaches 0.5 sideways and 1 upward.
  const Vec2 reach = (glm::abs(right) * rect.width + glm::abs(up) * rect.height) / 2.f;
  return Rect::Between(center - reach, center + reach);
}

std::optional<Vec2> Placement::Undo(Vec2 placed) const {
  const glm::mat2 axes(right, up);
  if (glm::determinant(axes) == 0) return std::nullopt;
  return glm::inverse(axes) * (placed - origin);
}

}  // namespace Pelzo
