/*
 * Applies the rectangles it is given to a camera's viewport, at once or as a tween. Enabling
 * registers with the manager, which may lay the camera out within that call; disabling completes a
 * running move and then unregisters. resizeEndRect holds a value only while a move is under way.
 */
#include "toolkit/viewports/VirtualCamera.h"

#include "runtime/core/Tween.h"
#include "toolkit/viewports/VirtualViewportManager.h"

namespace Pelzo {

PELZO_REGISTER(VirtualCamera);

void VirtualCamera::Describe(Description<VirtualCamera>& d) {
  d.Field("cameraToAdjust", &VirtualCamera::cameraToAdjust)
      .Field("viewportNumber", &VirtualCamera::viewportNumber)
      .Field("aspectRatio", &VirtualCamera::aspectRatio)
      .Field("overscan", &VirtualCamera::overscan)
      .Field("registerToVirtualViewportManager", &VirtualCamera::registerToVirtualViewportManager);
}

Camera* VirtualCamera::CameraToAdjust() const { return cameraToAdjust ? cameraToAdjust.Get() : Owner().Find<Camera>(); }

void VirtualCamera::DisableVirtualViewportManagerRegistration() {
  Unregister();
  // Keeps a later EnableStep from registering again.
  registerToVirtualViewportManager = false;
}

void VirtualCamera::UpdateRenderArea(const Rect& renderRect, float, int viewport, float transitionTime) {
  if (viewport != viewportNumber) return;
  // Comes before both paths, or the old tween would overwrite the new rectangle.
  resize.Stop();
  resizeEndRect.reset();
  Camera* camera = CameraToAdjust();
  if (!camera) return;
  // No routine runs on an object that is being switched off together with the viewport.
  if (transitionTime > Time().Delta() && Owner().IsActiveInHierarchy()) {
    AnimateViewportResize(*camera, renderRect, transitionTime);
  } else {
    camera->viewport = renderRect;
  }
}

void VirtualCamera::EnableStep() {
  if (registerToVirtualViewportManager) VirtualViewportManager::Instance().AddVirtualCamera(*this);
}

void VirtualCamera::DisableStep() {
  // Zero seconds takes the direct path, so the camera jumps to where the cut-off move was heading.
  // The target is copied because UpdateRenderArea resets resizeEndRect.
  if (const auto end = resizeEndRect) UpdateRenderArea(*end, 0, viewportNumber, 0);
  Unregister();
}

void VirtualCamera::AnimateViewportResize(Camera& camera, const Rect& end, float duration) {
  resizeEndRect = end;
  // The running frame counts as passed, so the picture starts to move in it.
  const float headStart = Time().Delta() / duration;
  const auto step = [this, target = Ref(camera), start = camera.viewport, end, headStart](float fraction) {
    const float t = Lerp(headStart, 1.f, fraction);
    const Vec2 corner = Lerp(start.Min(), end.Min(), t);
    const Vec2 size = Lerp(start.Size(), end.Size(), t);
    if (target) target->viewport = {corner.x, corner.y, size.x, size.y};
    if (fraction == 1) resizeEndRect.reset();
  };
  Run(resize, Tween(duration - Time().Delta(), step));
}

void VirtualCamera::Unregister() {
  if (auto* manager = VirtualViewportManager::Existing()) manager->RemoveVirtualCamera(*this);
}

}  // namespace Pelzo
