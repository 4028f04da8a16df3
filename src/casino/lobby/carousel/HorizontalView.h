#pragma once

#include "runtime/core/Object.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Casino {

/// The stretch of the world that a camera shows from left to right.
struct HorizontalView {
  static HorizontalView Of(const Camera& camera);

  /// Moves the object to a world x, and keeps it active only while its width reaches into the view.
  void Place(Object& object, float x, float halfWidth) const;

  bool operator==(const HorizontalView&) const = default;

  float left = 0;
  float right = 0;
};

void SetWorldX(Object& object, float x);

}  // namespace Pelzo::Casino
