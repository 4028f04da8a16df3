#pragma once

#include <span>

#include "runtime/base/Maths.h"

namespace Pelzo {

class Texture;

struct Vertex {
  Vec2 position{0};
  Vec2 uv{0};
  Color color;
};

/// Takes what a drawable shows, in the space of its object; later geometry lies over earlier. The texture is multiplied
/// by the colour, and without one the colour is drawn plain. Texture coordinates stay within 0 and 1.
class IGeometrySink {
 public:
  static constexpr Rect WholeTexture{0, 0, 1, 1};
  /// For four corners that go round.
  static constexpr int QuadTriangles[] = {0, 1, 2, 0, 2, 3};

  virtual void AddQuad(const Texture* texture, const Rect& area, const Rect& uv, const Color& color) = 0;
  /// Every three indices are one triangle.
  virtual void AddTriangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices) = 0;
  /// How many screen pixels a unit of the object covers, for choosing how fine to draw.
  virtual float PixelsPerUnit() const = 0;
  /// Whether anything within the rectangle could be seen. The sink skips what can't, so ask only to spare costly work.
  virtual bool CanShow(const Rect&) const { return true; }

 protected:
  ~IGeometrySink() = default;
};

}  // namespace Pelzo
