#include "runtime/window/Painter.h"

#include <SDL.h>

#include "runtime/base/Log.h"
#include "runtime/core/Screen.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo {
namespace {

/// The renderer drops a whole batch for one coordinate that rounding has pushed out of range.
Vec2 TargetUv(Vec2 uv) { return {Clamp01(uv.x), Clamp01(1 - uv.y)}; }

}  // namespace

bool Painter::Paint(TextureCopies::Missing missingPictures) {
  missing = missingPictures;
  isWhole = true;
  composition.Gather();
  toTarget = {.up = {0, -1}, .origin = {0, Screen::Instance().size.y}};
  SDL_SetRenderDrawColor(&renderer, 0, 0, 0, 255);
  SDL_RenderClear(&renderer);
  for (const Composition::View& view : composition.Views()) PaintView(view);
  Flush();
  SDL_RenderSetClipRect(&renderer, nullptr);
  batchTextureLife = nullptr;
  copies.EndFrame();
  return isWhole;
}

Pixel Painter::Tint(const Color& color) const {
  const float alpha = Clamp01(color.a) * opacity * 255;
  const auto byte = [alpha](float channel) { return static_cast<std::uint8_t>(Clamp01(channel) * alpha + 0.5f); };
  // A premultiplied colour that covers nothing is only added, so a glow needs no blend mode or batch of its own.
  return {byte(color.r), byte(color.g), byte(color.b), byte(additive ? 0 : 1)};
}

void Painter::PaintView(const Composition::View& view) {
  if (view.camera && ClipTo(view.area)) {
    placement = toTarget;
    opacity = 1;
    additive = false;
    AddQuad(nullptr, view.area, WholeTexture, view.camera->background);
  }
  const Placement worldToTarget = toTarget * view.toScreen;
  std::optional<Rect> mask;
  bool visible = false;
  for (const Composition::Entry& entry : *view.entries) {
    if (entry.opacity <= 0 || !view.Shows(entry)) continue;
    if (mask != entry.mask) visible = ClipTo(view.VisibleArea(mask.emplace(entry.mask)));
    if (!visible) continue;
    placement = worldToTarget * entry.toWorld;
    opacity = entry.opacity;
    additive = entry.figure->IsAdditive();
    Guarded([&] { entry.figure->Draw(*this); });
  }
}

void Painter::AddQuad(const Texture* texture, const Rect& area, const Rect& uv, const Color& color) {
  const Pixel tint = Tint(color);
  if (tint == Pixel{} || !CanShow(area) || !Use(texture)) return;
  const int first = static_cast<int>(corners.size());
  const Vec2 start = placement.Apply(area.Min());
  const Vec2 across = placement.right * area.width;
  const Vec2 upward = placement.up * area.height;
  const Vec2 low = TargetUv(uv.Min());
  const Vec2 high = TargetUv(uv.Max());
  corners.insert(corners.end(), {{start, low, tint},
                                 {start + across, {high.x, low.y}, tint},
                                 {start + across + upward, high, tint},
                                 {start + upward, {low.x, high.y}, tint}});
  indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Painter::AddTriangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> order) {
  Vec2 min(INFINITY), max(-INFINITY);
  for (const Vertex& vertex : vertices) {
    min = glm::min(min, vertex.position);
    max = glm::max(max, vertex.position);
  }
  if (vertices.empty() || !CanShow(Rect::Between(min, max)) || !Use(texture)) return;
  const int first = static_cast<int>(corners.size());
  for (const Vertex& vertex : vertices) {
    corners.push_back({placement.Apply(vertex.position), TargetUv(vertex.uv), Tint(vertex.color)});
  }
  for (const int corner : order) indices.push_back(first + corner);
}

float Painter::PixelsPerUnit() const { return std::max(glm::length(placement.right), glm::length(placement.up)); }

bool Painter::CanShow(const Rect& area) const {
  const Rect upright = Rect::Between(glm::min(area.Min(), area.Max()), glm::max(area.Min(), area.Max()));
  return !placement.Apply(upright).Intersection(clipped).IsEmpty();
}

bool Painter::ClipTo(const Rect& area) {
  Flush();
  const Rect placed = toTarget.Apply(area);
  const glm::ivec2 min = glm::round(placed.Min());
  const glm::ivec2 max = glm::round(placed.Max());
  const SDL_Rect clip{min.x, min.y, max.x - min.x, max.y - min.y};
  if (SDL_RectEmpty(&clip)) return false;
  SDL_RenderSetClipRect(&renderer, &clip);
  clipped = Rect::Between(min, max);
  return true;
}

bool Painter::Use(const Texture* texture) {
  if (!texture) texture = &white;
  if (batchTextureLife && texture->ExistingLife() == batchTextureLife && !texture->HasWrittenRows()) return true;
  // What is batched must be drawn with the pixels that it was meant for.
  if (texture->HasWrittenRows()) Flush();
  SDL_Texture* copy = copies.CopyOf(*texture, missing);
  if (!copy) return isWhole = false;
  if (copy != batchTexture) Flush();
  batchTexture = copy;
  batchTextureLife = texture->GetLife().get();
  return true;
}

void Painter::Flush() {
  constexpr int Stride = sizeof(Corner);
  if (!indices.empty()) {
    const Corner& first = corners.front();
    const int failed = SDL_RenderGeometryRaw(&renderer, batchTexture, &first.position.x, Stride,
                                             reinterpret_cast<const SDL_Color*>(&first.color), Stride, &first.uv.x,
                                             Stride, static_cast<int>(corners.size()), indices.data(),
                                             static_cast<int>(indices.size()), sizeof(int));
    if (failed) Log::Error("Some geometry could not be drawn: {}", SDL_GetError());
  }
  corners.clear();
  indices.clear();
}

}  // namespace Pelzo
