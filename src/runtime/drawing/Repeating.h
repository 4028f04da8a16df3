#pragma once

#include <array>

#include "runtime/drawing/IGeometrySink.h"

namespace Pelzo {

/// Draws a triangle whose texture repeats beyond 0 and 1. The renderer cannot wrap, so it is cut at the seams.
void AddRepeatingTriangle(IGeometrySink& sink, const Texture* texture, const std::array<Vertex, 3>& corners);

/// The same for a quad, which stays whole when it needs no seam.
void AddRepeatingQuad(IGeometrySink& sink, const Texture* texture, const Rect& area, const Rect& uv,
                      const Color& color);

}  // namespace Pelzo
