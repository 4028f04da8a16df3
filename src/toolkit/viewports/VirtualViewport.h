#pragma once

#include "runtime/core/UiRect.h"

namespace Pelzo {

/// Marks its rectangle of the interface as the place where the cameras of a viewport number render.
class VirtualViewport : public Component {
 public:
  static void Describe(Description<VirtualViewport>& d);

  int viewportNumber = 0;
  /// The seconds that cameras take to move here when this viewport takes over from another.
  float transitionTime = 0;

  /// The part of the screen, in fractions of it, that the canvas maps to.
  const Rect& ParentViewport() const { return parentViewport; }
  void SetParentViewport(const Rect& rect);
  /// Lays the cameras out anew, if this viewport drives them.
  void AdjustParentViewport();

  /// Width over height; 0 without a height.
  float DisplayingAspectRatio() const;
  /// Where on the screen, in fractions of it, a picture of that shape is shown. It is the zero rectangle when there is
  /// no canvas above, or next to no room.
  Rect CalculateRenderRectangle(Vec3 overscan, float aspectRatio) const;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override { AdjustParentViewport(); }

 private:
  Rect parentViewport{0, 0, 1, 1};
  Ref<UiRect> canvasRect;
};

}  // namespace Pelzo
