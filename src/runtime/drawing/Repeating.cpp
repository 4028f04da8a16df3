/*
 * Cuts triangles wherever their texture coordinates pass a whole number, so that each piece lies
 * within one copy of the texture. For each tile that a triangle's coordinates may touch, a copy of
 * it is shifted into the range from 0 to 1, cut on four sides and sent to the sink as a fan. A
 * quad that needs cuts becomes two triangles and takes the same way.
 */
#include "runtime/drawing/Repeating.h"

#include <boost/container/small_vector.hpp>
#include <stdexcept>

#include "runtime/drawing/Blend.h"

namespace Pelzo {
namespace {

/// Four cuts leave a triangle with seven corners at most.
using Polygon = boost::container::small_vector<Vertex, 7>;
// A polygon of n corners uses the first 3 * (n - 2) indices, so seven corners use all 15.
constexpr std::array Fan{0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6};
constexpr float MostTiles = 10'000;

Vertex Mix(const Vertex& from, const Vertex& to, float t) {
  return {glm::mix(from.position, to.position, t), glm::mix(from.uv, to.uv, t), Blend(from.color, to.color, t)};
}

/// Keeps the part whose texture coordinate on one axis lies above (`side` 1) or below (-1) the seam.
Polygon Cut(const Polygon& whole, int axis, float seam, float side) {
  Polygon kept;
  for (std::size_t i = 0; i < whole.size(); ++i) {
    const Vertex& from = whole[i];
    const Vertex& to = whole[(i + 1) % whole.size()];
    const float start = (from.uv[axis] - seam) * side;
    const float end = (to.uv[axis] - seam) * side;
    if (start >= 0) kept.push_back(from);
    // An edge that merely ends on the seam adds nothing here, as that corner is already kept.
    // Distances of 0.25 and -0.75 mix at 0.25.
    if (start * end < 0) kept.push_back(Mix(from, to, start / (start - end)));
  }
  return kept;
}

void AddTile(IGeometrySink& sink, const Texture* texture, Polygon part, Vec2 tile) {
  for (Vertex& vertex : part) vertex.uv -= tile;
  for (const int axis : {0, 1}) part = Cut(Cut(part, axis, 0, 1), axis, 1, -1);
  // A tile can miss the triangle, or touch it only at a corner or an edge.
  if (part.size() < 3) return;
  const std::size_t indexCount = std::min(3 * (part.size() - 2), Fan.size());
  sink.AddTriangles(texture, {part.data(), part.size()}, std::span(Fan).first(indexCount));
}

}  // namespace

void AddRepeatingTriangle(IGeometrySink& sink, const Texture* texture, const std::array<Vertex, 3>& corners) {
  const auto& [a, b, c] = corners;
  const Vec2 first = glm::floor(glm::min(a.uv, glm::min(b.uv, c.uv)));
  // Coordinates from 0.5 to 2.25 need three tiles. The minimum of one serves a triangle whose
  // coordinates are all the same whole number.
  const Vec2 tiles = glm::max(glm::ceil(glm::max(a.uv, glm::max(b.uv, c.uv))) - first, 1.f);
  // Written as a negation so that a product that is not a number is refused too.
  if (!(tiles.x * tiles.y <= MostTiles)) {
    throw std::runtime_error("A triangle repeats its texture thousands of times. Check its texture coordinates.");
  }
  for (int row = 0; row < tiles.y; ++row) {
    for (int column = 0; column < tiles.x; ++column) AddTile(sink, texture, {a, b, c}, first + Vec2(column, row));
  }
}

void AddRepeatingQuad(IGeometrySink& sink, const Texture* texture, const Rect& area, const Rect& uv,
                      const Color& color) {
  const auto within = [](Vec2 point) { return point == glm::clamp(point, 0.f, 1.f); };
  if (within(uv.Min()) && within(uv.Max())) return sink.AddQuad(texture, area, uv, color);
  const auto corner = [&](float x, float y) { return Vertex{area.At({x, y}), uv.At({x, y}), color}; };
  AddRepeatingTriangle(sink, texture, {corner(0, 0), corner(1, 0), corner(1, 1)});
  AddRepeatingTriangle(sink, texture, {corner(0, 0), corner(1, 1), corner(0, 1)});
}

}  // namespace Pelzo
