#include "engine/slot/game/GameCamera.h"

#include "runtime/Runtime.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

PELZO_REGISTER(GameCamera);

void GameCamera::Describe(Description<GameCamera>& d) {
  d.Base<VirtualCamera>().Field("leastSize", &GameCamera::leastSize);
}

void GameCamera::UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio, int, float) {
  Camera* camera = CameraToAdjust();
  if (!camera || renderRect.height <= 0) return;
  camera->height = std::max(leastSize.y, leastSize.x / viewportAspectRatio) / renderRect.height;
  camera->GetTransform().position.y = (0.5f - renderRect.Center().y) * camera->height;
}

}  // namespace Pelzo::Games
