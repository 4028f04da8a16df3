#pragma once

#include "runtime/drawing/Figure.h"

namespace Pelzo {

/// The base of all that is seen. A subclass overrides `Draw`, and colours its geometry with `color` itself.
class Drawable : public Figure {
 public:
  static void Describe(Description<Drawable>& d) {
    d.Field("color", &Drawable::color).Field("order", &Drawable::order);
  }

  Color color;
  /// Before a camera, a higher order lies over a lower one whatever their depth. A canvas ignores it.
  int order = 0;

  int Order() const final { return order; }
  void Draw(IGeometrySink& sink) override = 0;
};

}  // namespace Pelzo
