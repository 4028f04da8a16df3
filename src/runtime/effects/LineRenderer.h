#pragma once

#include "runtime/drawing/Drawable.h"

namespace Pelzo {

/// Shows a thick, smooth line through points of its object's space, with round joins and ends.
/// From the middle outward it has its `color`, an outline, and a glow that fades away. All three fade with `color.a`.
class LineRenderer : public Drawable {
 public:
  static void Describe(Description<LineRenderer>& d);

  std::vector<Vec2> points;
  /// Joins the last point to the first, as for a box.
  bool loop = false;
  float width = 8;
  /// Bends the line around its corners.
  float cornerRadius = 0;
  /// How far its middle is lightened towards white, from 0 to 1, which makes it look like a neon tube.
  float shine = 0;

  /// On each side.
  float outlineWidth = 0;
  Color outlineColor{0, 0, 0, 1};
  /// On each side. The glow has the line's colour.
  float glowWidth = 0;

  void Draw(IGeometrySink& sink) override;

 private:
  /// The colour at a distance from the middle of the line.
  struct Shade {
    float distance;
    Color color;
  };

  std::vector<Shade> CrossSection(float pixel) const;
  /// Draws the half that lies to the left of a closed path.
  void DrawLeftOf(std::span<const Vec2> path, std::span<const Shade> shades, IGeometrySink& sink) const;
};

}  // namespace Pelzo
