/*
 * Makes a sprite's texture from its picture and measures it in units, which are pixels divided by
 * `pixelsPerUnit`. Sizes and bounds go through `GetTexture`, so they throw while there is no
 * texture.
 */
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

PELZO_REGISTER(Sprite);

void Sprite::Describe(Description<Sprite>& d) {
  d.Field("picture", &Sprite::picture, Required)
      .Field("pivot", &Sprite::pivot)
      .Field("pixelsPerUnit", &Sprite::pixelsPerUnit)
      .Field("border", &Sprite::border);
}

void Sprite::Loaded() {
  if (pixelsPerUnit <= 0) throw std::runtime_error("Expected \"pixelsPerUnit\" to be more than 0.");
  // This must come before the border check, because `Size` reads the texture.
  texture = std::make_shared<Texture>(picture);
  if (border[0] + border[2] > Size().x || border[1] + border[3] > Size().y) {
    throw std::runtime_error("The \"border\" is wider than the picture. Give it in units: left, bottom, right, top.");
  }
}

const Texture& Sprite::GetTexture() const {
  if (!texture) throw std::logic_error("The sprite \"" + Name() + "\" has no picture. Make it from a texture.");
  return *texture;
}

Rect Sprite::Bounds() const {
  const Vec2 size = Size();
  // A 100 by 50 sprite with its pivot at (0.5, 0) spans -50 to 50 and 0 to 50.
  return Rect::Between(-pivot * size, (1.f - pivot) * size);
}

}  // namespace Pelzo
