#pragma once

#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

/// A named look: a tint, and for a label also its gradient.
struct Material {
  static void Describe(Description<Material>& d);

  /// The look that it has now.
  static Material Of(const Drawable& drawable);
  void ApplyTo(Drawable& drawable) const;

  std::string name;
  Color color;
  Color gradientTop;
  Color gradientBottom;
};

}  // namespace Pelzo::Games
