/*
 * Keeps, for each number, the enabled viewports in order of arrival and the handlers to lay out.
 * The front viewport drives: its shape goes to the handler, the handler's overscan and ratio go
 * back to it, and the resulting rectangle goes to the handler.
 */
#include "toolkit/viewports/VirtualViewportManager.h"

#include "toolkit/viewports/VirtualViewport.h"

namespace Pelzo {
namespace {

template <class T>
bool Holds(const std::vector<Ref<T>>& list, const T* item) {
  return std::find(list.begin(), list.end(), item) != list.end();
}

void LayOut(IVirtualCameraHandler& handler, const VirtualViewport& driver, float seconds) {
  const int number = driver.viewportNumber;
  const float shape = driver.DisplayingAspectRatio();
  const Rect area =
      driver.CalculateRenderRectangle(handler.GetOverscan(shape, number), handler.GetAspectRatio(shape, number));
  handler.UpdateRenderArea(area, shape, number, seconds);
}

}  // namespace

void VirtualViewportManager::AddVirtualCamera(IVirtualCameraHandler& handler) {
  for (const int number : handler.HandledViewports()) {
    VirtualViewportLink& link = links[number];
    // Adding a handler again makes no second entry but still lays it out.
    if (!Holds(link.cameras, &handler)) link.cameras.emplace_back(handler);
    if (!link.viewports.empty()) LayOut(handler, *link.viewports.front(), 0);
  }
}

void VirtualViewportManager::RemoveVirtualCamera(IVirtualCameraHandler& handler) {
  // Searches all links, so a handler whose number has changed is found too.
  for (auto& [number, link] : links) std::erase(link.cameras, &handler);
}

void VirtualViewportManager::UpdateCameras(VirtualViewport& viewport) {
  auto& [viewports, cameras] = links[viewport.viewportNumber];
  const bool enabled = viewport.IsActiveAndEnabled();
  if (enabled && !Holds(viewports, &viewport)) viewports.emplace_back(viewport);
  // Must stand between adding and erasing. With A before B, disabling A finds that it drove, and B
  // takes over with B's transition time; disabling B changes no layout.
  const bool drove = !viewports.empty() && viewports.front() == &viewport;
  if (!enabled) std::erase(viewports, &viewport);
  if (!drove || viewports.empty()) return;

  // A layout may switch objects, and so add or remove cameras.
  const VirtualViewport& driver = *viewports.front();
  for (const auto& camera : std::vector(cameras)) {
    // Skips handlers that an earlier layout in this loop removed.
    if (Holds(cameras, camera.Get())) LayOut(*camera, driver, enabled ? 0 : driver.transitionTime);
  }
}

}  // namespace Pelzo
