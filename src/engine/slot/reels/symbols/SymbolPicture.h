#pragma once

#include "runtime/drawing/SpriteRenderer.h"

namespace Pelzo::Games {

/// A sprite renderer whose picture runs into upright streaks while its reel is fast.
/// The streaked picture is worked out from the sprite, so a title draws each symbol only once.
class SymbolPicture : public SpriteRenderer {
 public:
  static void Describe(Description<SymbolPicture>& d);

  /// From 0, sharp, to 1.
  float blur = 0;

  /// It decodes the sprite, so the original does it at load, and its copies share the result.
  void PrepareBlur();
  void Draw(IGeometrySink& sink) override;

 private:
  AssetRef<Sprite> streaked;
};

}  // namespace Pelzo::Games
