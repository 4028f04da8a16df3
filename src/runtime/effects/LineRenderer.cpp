/*
 * Builds a thick line from strips of triangles that lie to the left of a closed path. `Draw`
 * prepares the path, `CrossSection` lists distances and colours from the middle outward, and
 * `DrawLeftOf` sweeps that list around each corner with the help of `Bend`. An open line runs
 * there and back, so that its left covers both sides. A loop is drawn once in each direction.
 */
#include "runtime/effects/LineRenderer.h"

#include <glm/gtc/constants.hpp>

namespace Pelzo {
namespace {

constexpr float Pi = glm::pi<float>();
constexpr float RadiansPerFacet = Pi / 10;

Vec2 Turned(Vec2 v, float radians) { return v * std::cos(radians) + Vec2(-v.y, v.x) * std::sin(radians); }

/// The left side of a path around one of its corners.
class Bend {
 public:
  // Neighbouring points must differ, as a step of no length has no direction. `Draw` removes
  // repeats for this reason.
  Bend(Vec2 before, Vec2 corner, Vec2 after, float wantedRadius) : corner(corner) {
    const Vec2 in = glm::normalize(corner - before), out = glm::normalize(after - corner);
    left = {-in.y, in.x};
    turn = std::atan2(glm::dot(left, out), glm::dot(in, out));
    room = std::min(glm::distance(before, corner), glm::distance(corner, after));
    center = corner;
    // Where the path doubles back, going round to the right makes the line's round end.
    if (std::abs(turn) > Pi - 0.01f) turn = -Pi;
    // At a line's end the radius stays 0 and the centre stays on the point, which gives a half
    // circle. The tangent below would grow without bound here.
    if (turn == -Pi) return;
    const float slope = std::tan(std::abs(turn) / 2);
    // The arc starts `radius * slope` before the corner. Holding that to half the shorter segment
    // keeps the arcs of neighbouring corners apart: at a right angle between segments of 20, the
    // radius is at most 10.
    radius = std::copysign(std::min(wantedRadius, room / 2 / std::max(slope, 1e-3f)), turn);
    center += left * radius - in * std::abs(radius) * slope;
  }

  // Each facet spans at most 18 degrees, so a turn of 45 degrees takes three.
  int Facets() const { return std::max(1, static_cast<int>(std::ceil(std::abs(turn) / RadiansPerFacet))); }

  /// The point at a distance from the path, `part` of the way round.
  Vec2 At(float part, float distance) const {
    // In a left turn of radius 10, a point 4 from the path lies 6 from the centre. In a right turn
    // the radius is negative, so the distances add up.
    if (turn <= 0 || distance <= radius) return center + Turned(left, turn * part) * (distance - radius);
    // On the inner side the two edges meet in a point, so that nothing is drawn twice.
    return corner + Turned(left, turn / 2) * std::min(distance / std::cos(turn / 2), std::hypot(distance, room));
  }

 private:
  Vec2 corner, center, left;
  /// Both count positive to the left.
  float turn, radius = 0;
  // The length of the shorter segment at the corner. It also limits how far the inner point may
  // move out in a sharp turn.
  float room;
};

}  // namespace

PELZO_REGISTER(LineRenderer);

void LineRenderer::Describe(Description<LineRenderer>& d) {
  d.Base<Drawable>()
      .Field("points", &LineRenderer::points)
      .Field("loop", &LineRenderer::loop)
      .Field("width", &LineRenderer::width)
      .Field("cornerRadius", &LineRenderer::cornerRadius)
      .Field("shine", &LineRenderer::shine)
      .Field("outlineWidth", &LineRenderer::outlineWidth)
      .Field("outlineColor", &LineRenderer::outlineColor)
      .Field("glowWidth", &LineRenderer::glowWidth);
}

void LineRenderer::Draw(IGeometrySink& sink) {
  std::vector<Vec2> path;
  std::ranges::unique_copy(points, std::back_inserter(path));
  if (loop && path.size() > 1 && path.front() == path.back()) path.pop_back();
  if (path.size() < 2 || color.a <= 0 || width <= 0 || sink.PixelsPerUnit() <= 0) return;

  const std::vector<Shade> shades = CrossSection(1 / sink.PixelsPerUnit());
  if (loop && path.size() > 2) {
    DrawLeftOf(path, shades, sink);
    std::ranges::reverse(path);
  } else {
    // Points 0 1 2 3 become 0 1 2 3 2 1, and `DrawLeftOf` closes the ring. Both ends appear once,
    // as places where the path doubles back.
    for (std::size_t back = path.size() - 2; back > 0; --back) path.push_back(path[back]);
  }
  DrawLeftOf(path, shades, sink);
}

std::vector<LineRenderer::Shade> LineRenderer::CrossSection(float pixel) const {
  const Color middle{Lerp(color.r, 1.f, shine), Lerp(color.g, 1.f, shine), Lerp(color.b, 1.f, shine), color.a};
  std::vector<Shade> shades{{0, middle}};
  // Blending across one pixel is what makes an edge smooth.
  const auto addEdge = [&](float distance, Color inner, Color outer) {
    // Distances must not decrease, so in a line thinner than a pixel the inner side is held at the
    // middle.
    shades.push_back({std::max(distance - pixel / 2, shades.back().distance), inner});
    shades.push_back({distance + pixel / 2, outer});
  };
  // Without a glow this has no alpha, and the outermost edge blends into nothing.
  const Color glow = color.WithAlpha(glowWidth > 0 ? color.a * 0.6f : 0);
  const Color outline = outlineColor.WithAlpha(outlineColor.a * color.a);
  addEdge(width / 2, color, outlineWidth > 0 ? outline : glow);
  if (outlineWidth > 0) addEdge(width / 2 + outlineWidth, outline, glow);
  if (glowWidth <= 0) return shades;
  const float edge = shades.back().distance;
  for (const float part : {0.25f, 0.55f, 1.f}) {
    shades.push_back({edge + glowWidth * part, glow.WithAlpha(glow.a * std::pow(1 - part, 2.5f))});
  }
  return shades;
}

void LineRenderer::DrawLeftOf(std::span<const Vec2> path, std::span<const Shade> shades, IGeometrySink& sink) const {
  std::vector<Vertex> vertices;
  for (std::size_t i = 0; i < path.size(); ++i) {
    const Bend bend(path[(i + path.size() - 1) % path.size()], path[i], path[(i + 1) % path.size()], cornerRadius);
    for (int facet = 0, facets = bend.Facets(); facet <= facets; ++facet) {
      const float part = static_cast<float>(facet) / facets;
      for (const Shade& shade : shades) vertices.push_back({bend.At(part, shade.distance), Vec2(0), shade.color});
    }
  }
  std::vector<int> triangles;
  const int across = static_cast<int>(shades.size()), count = static_cast<int>(vertices.size());
  for (int here = 0; here < count; ++here) {
    // Each row holds one vertex per shade, and the remainder joins the last row to the first: with
    // 3 shades and 12 vertices, vertex 10 leads to vertex 1. The outermost vertex of a row starts
    // no pair of triangles.
    const int next = (here + across) % count;
    if ((here + 1) % across != 0) triangles.insert(triangles.end(), {here, here + 1, next, next, here + 1, next + 1});
  }
  sink.AddTriangles(nullptr, vertices, triangles);
}

}  // namespace Pelzo
