#pragma once

#include "runtime/drawing/Composition.h"
#include "runtime/window/TextureCopies.h"

namespace Pelzo {

/// Draws the world's composition with a renderer. Neighbours that share a texture and a mask go out as one batch,
/// and what lies outside its view and masks is skipped.
class Painter final : private IGeometrySink {
 public:
  explicit Painter(SDL_Renderer& renderer) : renderer(renderer), copies(renderer) {}

  /// Covers the renderer's target, which has the size of the `Screen`. Says whether no picture was left out.
  bool Paint(TextureCopies::Missing missingPictures);
  void Prepare(const Blob& picture) { copies.Prepare(picture); }
  void SkipFrame() { copies.SkipFrame(); }

 private:
  /// A vertex as the renderer takes it: y and v point down, and the colour is premultiplied.
  struct Corner {
    Vec2 position;
    Vec2 uv;
    Pixel color;
  };

  void AddQuad(const Texture* texture, const Rect& area, const Rect& uv, const Color& color) override;
  void AddTriangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> order) override;
  float PixelsPerUnit() const override;
  bool CanShow(const Rect& area) const override;

  Pixel Tint(const Color& color) const;
  void PaintView(const Composition::View& view);
  /// Keeps what follows within a part of the screen, and says whether a pixel is left of that.
  bool ClipTo(const Rect& area);
  /// Says whether the texture is ready to be drawn with.
  bool Use(const Texture* texture);
  void Flush();

  SDL_Renderer& renderer;
  TextureCopies copies;
  Composition composition;
  const Texture white{Bitmap(1, 1, {255, 255, 255, 255})};

  TextureCopies::Missing missing{};
  bool isWhole = true;
  Placement toTarget;
  /// The part of the target that may be drawn on.
  Rect clipped;
  /// Of the figure that is being drawn.
  Placement placement;
  float opacity = 1;
  bool additive = false;

  SDL_Texture* batchTexture = nullptr;
  const Life* batchTextureLife = nullptr;
  std::vector<Corner> corners;
  std::vector<int> indices;
};

}  // namespace Pelzo
