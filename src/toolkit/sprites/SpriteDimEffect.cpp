/*
 * Multiplies a picture's colour by `dimAmount` and keeps the earlier colour for the way back. Both
 * directions look the renderer up on first use, so they also work before the wake step.
 */
#include "toolkit/sprites/SpriteDimEffect.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(SpriteDimEffect);

void SpriteDimEffect::Describe(Description<SpriteDimEffect>& d) { d.Field("dimAmount", &SpriteDimEffect::dimAmount); }

void SpriteDimEffect::ApplyDim() {
  Initialize();
  if (!spriteRenderer) return;
  previousColor = spriteRenderer->color;
  // The last factor of 1 leaves alpha alone. At a `dimAmount` of 0.5, a red of 0.8 becomes 0.4.
  spriteRenderer->color = previousColor * Color{dimAmount, dimAmount, dimAmount, 1};
}

void SpriteDimEffect::ResetDim() {
  Initialize();
  if (spriteRenderer) spriteRenderer->color = previousColor;
}

void SpriteDimEffect::Initialize() {
  if (std::exchange(initialized, true)) return;
  spriteRenderer = Owner().Find<PictureSink>();
  // Gives a `ResetDim` that comes before any `ApplyDim` a real colour to restore.
  if (spriteRenderer) previousColor = spriteRenderer->color;
}

}  // namespace Pelzo
