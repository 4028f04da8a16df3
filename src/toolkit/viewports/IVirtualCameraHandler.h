#pragma once

#include <vector>

#include "runtime/base/Maths.h"

namespace Pelzo {

/// Anything that the `VirtualViewportManager` can lay out. Aspect ratios are width over height, and a `viewport` is a
/// viewport number.
class IVirtualCameraHandler {
 public:
  virtual ~IVirtualCameraHandler() = default;

  virtual std::vector<int> HandledViewports() const = 0;
  virtual bool RegisterToVirtualViewportManager() const = 0;
  /// The shape to render at in a viewport of the given shape; 0 for a number that it does not handle.
  virtual float GetAspectRatio(float viewportAspectRatio, int viewport) = 0;
  virtual Vec3 GetOverscan(float viewportAspectRatio, int viewport) = 0;
  /// Takes a new rectangle, in fractions of the screen, over so many seconds.
  virtual void UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio, int viewport,
                                float transitionTime) = 0;
};

}  // namespace Pelzo
