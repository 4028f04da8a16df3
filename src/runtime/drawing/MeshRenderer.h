#pragma once

#include "runtime/drawing/Drawable.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

/// Shows triangles that code writes, and may rewrite every frame. Beyond 0 and 1 their texture repeats.
class MeshRenderer : public Drawable {
 public:
  static void Describe(Description<MeshRenderer>& d);

  AssetRef<Sprite> texture;

  std::vector<Vertex> vertices;
  /// Every three indices into `vertices` are one triangle.
  std::vector<int> triangles;

  void Draw(IGeometrySink& sink) override;
};

}  // namespace Pelzo
