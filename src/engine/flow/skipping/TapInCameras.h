#pragma once

#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// Whether the primary pointer went down in this frame, in the part of the screen that one of the cameras fills.
bool TapInCameras(const std::vector<Ref<Camera>>& cameras);

}  // namespace Pelzo::Games
