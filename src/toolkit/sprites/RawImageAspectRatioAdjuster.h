#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Keeps the texture of a full-screen `Image` in proportion, by showing more or less of its height when the screen's
/// shape changes.
class RawImageAspectRatioAdjuster : public Component {
 public:
  void UpdateResolution();
  void PreserveWidth(float aspectRatio);

 protected:
  void WakeStep() override { UpdateResolution(); }
  void EnableStep() override { UpdateResolution(); }
  void FrameStep() override { UpdateResolution(); }

 private:
  Vec2 screenAspect{0};
};

}  // namespace Pelzo
