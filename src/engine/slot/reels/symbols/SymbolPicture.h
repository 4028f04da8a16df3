#pragma once

#include <future>

#include "runtime/drawing/SpriteRenderer.h"

namespace Pelzo::Games {

/// A sprite renderer whose picture runs into upright streaks while its reel is fast.
/// The streaked picture is worked out from the sprite, so a title draws each symbol only once.
class SymbolPicture : public SpriteRenderer {
 public:
  static void Describe(Description<SymbolPicture>& d);

  /// From 0, sharp, to 1.
  float blur = 0;

  /// Begins to work the streaks out beside the frames. Only the original needs it. Until then it stays sharp.
  void PrepareBlur();
  void Draw(IGeometrySink& sink) override;

 private:
  /// Copies share it with the original, and so get its picture even when they were made before that.
  struct Streaks {
    std::future<Bitmap> underWay;
    std::optional<Texture> texture;
  };

  const Texture* StreakedPicture() const;

  std::shared_ptr<Streaks> streaks = std::make_shared<Streaks>();
};

}  // namespace Pelzo::Games
