#pragma once

#include "runtime/drawing/Figure.h"

namespace Pelzo {

/// The base of all that is seen. A subclass overrides `Draw`, and colours its geometry with `color` itself.
class Drawable : public Figure {
 public:
  static void Describe(Description<Drawable>& d) {
    d.Field("color", &Drawable::color).Field("order", &Drawable::order).Field("additive", &Drawable::additive);
  }

  Color color;
  /// Before a camera, a higher order lies over a lower one whatever their depth. A canvas ignores it.
  int order = 0;
  /// Adds its light to what lies beneath, as a glow does, and hides none of it.
  bool additive = false;

  int Order() const final { return order; }
  bool IsAdditive() const final { return additive; }
  void Draw(IGeometrySink& sink) override = 0;
};

}  // namespace Pelzo
