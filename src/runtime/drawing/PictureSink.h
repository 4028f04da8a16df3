#pragma once

#include "runtime/drawing/Drawable.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

/// Shows one sprite in a colour: a `SpriteRenderer` or an `Image`, for code that serves both.
class PictureSink : public Drawable {
 public:
  static void Describe(Description<PictureSink>& d) { d.Base<Drawable>().Field("sprite", &PictureSink::sprite); }

  AssetRef<Sprite> sprite;

  /// The rectangle that it takes up in its object's space.
  virtual Rect Bounds() const = 0;
};

}  // namespace Pelzo
