#pragma once

#include "runtime/describe/Description.h"
#include "runtime/drawing/Texture.h"

namespace Pelzo {

/// A picture with a size in units and a pivot.
class Sprite : public Asset {
 public:
  static void Describe(Description<Sprite>& d);

  Sprite() = default;
  /// A whole texture, with the pivot at its centre.
  explicit Sprite(std::shared_ptr<Texture> texture) : texture(std::move(texture)) {}

  /// The point that stands at a sprite renderer's position, as fractions of the picture.
  Vec2 pivot{0.5f};
  /// 2 for art that is baked at double size, to stay sharp on fine screens.
  float pixelsPerUnit = 1;
  /// The left, bottom, right and top margins, in units, that keep their size when an `Image` stretches the picture.
  Vec4 border{0};

  const Texture& GetTexture() const;
  /// In units.
  Vec2 Size() const { return GetTexture().Size() / pixelsPerUnit; }
  /// Its rectangle in units, with the pivot at the origin.
  Rect Bounds() const;

  void Loaded() override;

 private:
  Blob picture;
  std::shared_ptr<Texture> texture;
};

}  // namespace Pelzo
