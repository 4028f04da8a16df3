#pragma once

#include "runtime/base/Maths.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The surface that the player sees. Screen points are pixels from its lower left corner.
struct Screen : Singleton<Screen> {
  Vec2 size{1280, 720};
  float dpi = 96;
  int targetFrameRate = 60;
  bool keepAwake = false;
};

}  // namespace Pelzo
