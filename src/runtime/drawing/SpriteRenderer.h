#pragma once

#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

/// Shows a sprite at its own size, with its pivot at the object's position. The pointer hits it only by a `Collider`.
class SpriteRenderer : public PictureSink {
 public:
  Rect Bounds() const override { return sprite ? sprite->Bounds() : Rect{}; }
  void Draw(IGeometrySink& sink) override;
};

}  // namespace Pelzo
