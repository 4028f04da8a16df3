#pragma once

#include "runtime/core/Component.h"
#include "runtime/core/Layer.h"
#include "runtime/drawing/Placement.h"

namespace Pelzo {

/// Shows the figures that are under no canvas in a rectangle of the screen. It is centred on its object, has no
/// perspective, and sees every depth.
class Camera : public Component {
 public:
  static void Describe(Description<Camera>& d);

  /// The enabled camera with `isMain` that was enabled first, or null.
  static Camera* Main();

  /// How many world units it shows from bottom to top. The width follows from the shape of its rectangle.
  float height = 720;
  /// Its rectangle, as fractions of the screen.
  Rect viewport{0, 0, 1, 1};
  /// A higher order is drawn over a lower one.
  int order = 0;
  /// It sees only the objects on these.
  std::vector<Layer> layers{Layer::Lobby};
  /// Fills its rectangle first. By default what lies beneath shows through.
  Color background{0, 0, 0, 0};
  bool isMain = false;

  bool Sees(Layer layer) const;
  Rect PixelRect() const;
  /// Where the world lies on the screen.
  Placement ToScreen() const;

  Vec2 WorldToScreen(Vec2 point) const { return ToScreen().Apply(point); }
  Vec2 ScreenToWorld(Vec2 point) const;

 protected:
  void EnableStep() override;
  void DisableStep() override;
};

}  // namespace Pelzo
