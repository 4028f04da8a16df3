#pragma once

#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

/// Darkens the sprite of its object, and brings it back.
class SpriteDimEffect : public Component {
 public:
  static void Describe(Description<SpriteDimEffect>& d);

  /// What red, green and blue are multiplied by.
  float dimAmount = 0.5f;

  /// Applying it twice dims twice.
  void ApplyDim();
  /// Restores the colour from before the last `ApplyDim`.
  void ResetDim();

 protected:
  virtual void Initialize();
  void WakeStep() override { Initialize(); }

 private:
  Ref<PictureSink> spriteRenderer;
  Color previousColor;
  bool initialized = false;
};

}  // namespace Pelzo
