#pragma once

#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

/// Shows, on the sprite renderer or image of its object, the sprite whose index a clip writes to "spriteIndex".
/// An index outside the list leaves the last sprite standing.
class SpriteAnimationRenderer : public Component {
 public:
  static void Describe(Description<SpriteAnimationRenderer>& d);

  std::vector<AssetRef<Sprite>> spritesToRender;

  int SpriteIndex() const { return spriteIndex; }
  void SetSpriteIndex(int index);
  bool SpriteIndexValid() const { return spriteIndex >= 0 && spriteIndex < std::ssize(spritesToRender); }
  /// True moves the index to the nearest one in the list; false makes it -1.
  void SetSpriteIndexValid(bool valid);

  /// Shows the sprite if the index has changed. It happens by itself after each frame's clips.
  void UpdateSpriteRenderer();
  /// Finds the renderer, once unless forced, and takes the index from the sprite that it shows.
  void RefreshSpriteRenderer(bool forceRefresh);

 protected:
  void WakeStep() override { UpdateSpriteRenderer(); }
  void LateStep() override { UpdateSpriteRenderer(); }

 private:
  Ref<PictureSink> spriteRenderer;
  bool spriteRendererSet = false;
  int spriteIndex = -1;
  int lastSpriteIndex = -1;
};

}  // namespace Pelzo
