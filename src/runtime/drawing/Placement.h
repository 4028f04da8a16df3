#pragma once

#include "runtime/base/Maths.h"

namespace Pelzo {

/// Where one plane lies in another: what is left of a matrix when depth no longer matters.
struct Placement {
  Vec2 right{1, 0};
  Vec2 up{0, 1};
  Vec2 origin{0};

  static Placement Of(const Matrix& matrix) { return {matrix[0], matrix[1], matrix[3]}; }

  Vec2 Turn(Vec2 direction) const { return right * direction.x + up * direction.y; }
  Vec2 Apply(Vec2 point) const { return origin + Turn(point); }
  /// The upright box around the placed rectangle.
  Rect Apply(const Rect& rect) const;
  /// The point that `Apply` takes to `placed`; none when the plane is seen edge on or scaled to nothing.
  std::optional<Vec2> Undo(Vec2 placed) const;

  Placement operator*(const Placement& inner) const { return {Turn(inner.right), Turn(inner.up), Apply(inner.origin)}; }
};

}  // namespace Pelzo
