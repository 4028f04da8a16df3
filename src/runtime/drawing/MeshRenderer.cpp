/*
 * Tints triangles that code has written and sends them one at a time to be cut at their texture's
 * seams.
 */
#include "runtime/drawing/MeshRenderer.h"

#include "runtime/drawing/Repeating.h"

namespace Pelzo {

PELZO_REGISTER(MeshRenderer);

void MeshRenderer::Describe(Description<MeshRenderer>& d) {
  d.Base<Drawable>()
      .Field("texture", &MeshRenderer::texture)
      .Copied(&MeshRenderer::vertices)
      .Copied(&MeshRenderer::triangles);
}

void MeshRenderer::Draw(IGeometrySink& sink) {
  const auto corner = [this](std::size_t index) {
    // Both lookups are checked, so a stray index, or a list whose length is no multiple of three,
    // throws.
    Vertex vertex = vertices.at(triangles.at(index));
    vertex.color = vertex.color * color;
    return vertex;
  };
  for (std::size_t i = 0; i < triangles.size(); i += 3) {
    AddRepeatingTriangle(sink, texture ? &texture->GetTexture() : nullptr, {corner(i), corner(i + 1), corner(i + 2)});
  }
}

}  // namespace Pelzo
