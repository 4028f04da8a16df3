#pragma once

#include "runtime/base/Maths.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// The root of an interface: keeps its `UiRect` over the screen, and shows the figures below it without a camera.
/// Below it, world space is the screen's pixels. A canvas within another only gives its part an order of its own.
class Canvas : public Component {
 public:
  static void Describe(Description<Canvas>& d);

  /// The size that the interface was laid out for.
  Vec2 referenceResolution{1280, 720};
  /// 0 scales to match the reference's width, 1 its height. Without a weight, all of the reference fits on the screen.
  std::optional<float> matchWeight;
  /// The part of the screen that it covers, as fractions. What reaches beyond its rectangle is still drawn.
  Rect viewport{0, 0, 1, 1};
  /// A higher order is drawn over a lower one.
  int order = 0;
  /// Sorts it by `order` among the cameras, as a backdrop needs. Otherwise it lies over all of them.
  bool amongCameras = false;

  /// Screen pixels to a unit of the canvas.
  float ScaleFactor() const;

 protected:
  void WakeStep() override;
  void EnableStep() override;

 private:
  const Canvas* Outer() const;
  void FitScreen();
};

}  // namespace Pelzo
