/*
 * Draws a sprite as one quad over its bounds, and nothing without a sprite.
 */
#include "runtime/drawing/SpriteRenderer.h"

namespace Pelzo {

PELZO_REGISTER(SpriteRenderer);

void SpriteRenderer::Draw(IGeometrySink& sink) {
  if (sprite) sink.AddQuad(&sprite->GetTexture(), sprite->Bounds(), IGeometrySink::WholeTexture, color);
}

}  // namespace Pelzo
