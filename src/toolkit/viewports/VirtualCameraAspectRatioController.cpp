/*
 * Sorts its cameras into groups by viewport number and faces the manager as one handler for them
 * all. The manager first asks for shape and overscan, which come from the closest camera, and then
 * sends a rectangle, which switches that camera on. The groups must be filled before enabling,
 * because the manager reads the handled numbers when a handler is added.
 */
#include "toolkit/viewports/VirtualCameraAspectRatioController.h"

#include <ranges>

#include "toolkit/viewports/VirtualViewportManager.h"

namespace Pelzo {

PELZO_REGISTER(VirtualCameraAspectRatioController);

void VirtualCameraAspectRatioController::Describe(Description<VirtualCameraAspectRatioController>& d) {
  d.Field("camerasToManage", &VirtualCameraAspectRatioController::camerasToManage);
}

std::vector<int> VirtualCameraAspectRatioController::HandledViewports() const {
  const auto numbers = virtualCameraLookup | std::views::keys;
  return {numbers.begin(), numbers.end()};
}

float VirtualCameraAspectRatioController::GetAspectRatio(float viewportAspectRatio, int viewport) {
  const VirtualCamera* camera = Closest(viewportAspectRatio, viewport);
  return camera ? camera->aspectRatio : 0;
}

Vec3 VirtualCameraAspectRatioController::GetOverscan(float viewportAspectRatio, int viewport) {
  const VirtualCamera* camera = Closest(viewportAspectRatio, viewport);
  return camera ? camera->overscan : Vec3(0);
}

void VirtualCameraAspectRatioController::UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio,
                                                          int viewport, float transitionTime) {
  const auto group = virtualCameraLookup.find(viewport);
  if (group == virtualCameraLookup.end()) return;
  // Uses the same ratio as the two queries, so the rectangle reaches the camera it was computed
  // for. With cameras of 1.78 and 1.33, a viewport of 1.5 gets the latter.
  if (VirtualCamera* camera = group->second.SetActive(viewportAspectRatio)) {
    camera->UpdateRenderArea(renderRect, viewportAspectRatio, viewport, transitionTime);
  }
}

void VirtualCameraAspectRatioController::WakeStep() {
  for (const auto& camera : camerasToManage) {
    // The number is read here once; changing it later does not move the camera to another group.
    if (camera && camera->CameraToAdjust()) virtualCameraLookup[camera->viewportNumber].Add(*camera);
  }
}

void VirtualCameraAspectRatioController::EnableStep() { VirtualViewportManager::Instance().AddVirtualCamera(*this); }

void VirtualCameraAspectRatioController::DisableStep() {
  if (auto* manager = VirtualViewportManager::Existing()) manager->RemoveVirtualCamera(*this);
  // Clears each selection, so the next layout switches a camera on afresh.
  for (auto& [number, group] : virtualCameraLookup) group.Disable();
}

VirtualCamera* VirtualCameraAspectRatioController::Closest(float viewportAspectRatio, int viewport) {
  // Uses find because indexing would create an empty group, which HandledViewports would then
  // report.
  const auto group = virtualCameraLookup.find(viewport);
  return group == virtualCameraLookup.end() ? nullptr : group->second.GetClosestAspectCamera(viewportAspectRatio);
}

}  // namespace Pelzo
