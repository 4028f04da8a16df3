/*
 * Carries an index written by a clip over to the object's picture when it changes. `spriteIndex`
 * holds what was asked for and `lastSpriteIndex` what was last handled, and an update acts only if
 * they differ. The first call also finds the renderer and takes both from the sprite it shows.
 */
#include "toolkit/sprites/SpriteAnimationRenderer.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(SpriteAnimationRenderer);

void SpriteAnimationRenderer::Describe(Description<SpriteAnimationRenderer>& d) {
  d.Field("spritesToRender", &SpriteAnimationRenderer::spritesToRender)
      .Field("spriteIndex", &SpriteAnimationRenderer::spriteIndex);
}

void SpriteAnimationRenderer::SetSpriteIndex(int index) {
  // The first lookup overwrites the index, so it has to come before the assignment.
  RefreshSpriteRenderer(false);
  spriteIndex = index;
  UpdateSpriteRenderer();
}

void SpriteAnimationRenderer::SetSpriteIndexValid(bool valid) {
  const int last = static_cast<int>(spritesToRender.size()) - 1;
  // With 4 sprites, 9 becomes 3 and -5 becomes 0. An empty list gives -1, since `last` is then -1.
  SetSpriteIndex(valid ? std::min(std::max(spriteIndex, 0), last) : -1);
}

void SpriteAnimationRenderer::UpdateSpriteRenderer() {
  // An index that a file or a clip wrote before the renderer was found keeps its effect.
  const int written = spriteIndex;
  RefreshSpriteRenderer(false);
  // A negative index counts as not written, and the one found from the current sprite stands.
  if (written >= 0) spriteIndex = written;

  if (std::exchange(lastSpriteIndex, spriteIndex) == spriteIndex) return;
  if (spriteRenderer && SpriteIndexValid()) spriteRenderer->sprite = spritesToRender[spriteIndex];
}

void SpriteAnimationRenderer::RefreshSpriteRenderer(bool forceRefresh) {
  if (std::exchange(spriteRendererSet, true) && !forceRefresh) return;
  spriteRenderer = Owner().Find<PictureSink>();
  const auto shown =
      spriteRenderer ? std::ranges::find(spritesToRender, spriteRenderer->sprite) : spritesToRender.end();
  // Both are set alike, so that finding the renderer does not itself count as a change.
  spriteIndex = lastSpriteIndex = shown == spritesToRender.end() ? -1 : shown - spritesToRender.begin();
}

}  // namespace Pelzo
