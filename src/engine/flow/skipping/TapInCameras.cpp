/*
 * Tests a press of this frame against the pixel rectangles of cameras; null cameras are skipped,
 * and with an empty list no press counts.
 */
#include "engine/flow/skipping/TapInCameras.h"

#include "runtime/pointer/Pointer.h"

namespace Pelzo::Games {

bool TapInCameras(const std::vector<Ref<Camera>>& cameras) {
  const Pointer& pointer = Pointer::Instance();
  return pointer.WasPressedThisFrame() && std::ranges::any_of(cameras, [&](const Ref<Camera>& camera) {
           return camera && camera->PixelRect().Contains(pointer.Position());
         });
}

}  // namespace Pelzo::Games
