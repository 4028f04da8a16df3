/*
 * Chooses among cameras by aspect ratio and switches the chosen one on. Added cameras stay off
 * until SetActive picks them; the choice is remembered for each band of ratios.
 */
#include "toolkit/viewports/VirtualCameraGroup.h"

#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

// Bands are 1/200 wide: 1.777 and 1.778 both give 355. The clamp keeps the product within an int.
int AspectRatioHash(float aspectRatio) { return static_cast<int>(std::clamp(aspectRatio, -1e6f, 1e6f) * 200); }

void Switch(VirtualCamera& camera, bool on) {
  if (Camera* adjusted = camera.CameraToAdjust()) adjusted->SetEnabled(on);
  camera.SetEnabled(on);
  camera.Owner().SetActive(on);
}

}  // namespace

void VirtualCameraGroup::Add(VirtualCamera& camera) {
  camera.DisableVirtualViewportManagerRegistration();
  cameras.emplace_back(camera);
  Ref<VirtualCamera>& ofItsBand = aspectRatioHashToCamera[AspectRatioHash(camera.aspectRatio)];
  // Within one band the wider camera wins, and of equals the later.
  if (!ofItsBand || ofItsBand->aspectRatio <= camera.aspectRatio) ofItsBand = camera;
  Switch(camera, false);
}

VirtualCamera* VirtualCameraGroup::GetClosestAspectCamera(float aspectRatio) {
  // Drops references that have become null, since the search below dereferences each one.
  std::erase_if(cameras, std::logical_not());
  Ref<VirtualCamera>& choice = aspectRatioHashToCamera[AspectRatioHash(aspectRatio)];
  if (!choice && !cameras.empty()) {
    choice = std::ranges::min(cameras, {}, [aspectRatio](const Ref<VirtualCamera>& camera) {
      // The negated ratio settles ties: for 1.5, cameras of 1.25 and 1.75 are equally near, and
      // 1.75 wins.
      return std::pair(std::abs(camera->aspectRatio - aspectRatio), -camera->aspectRatio);
    });
  }
  return choice.Get();
}

VirtualCamera* VirtualCameraGroup::SetActive(float aspectRatio) {
  VirtualCamera* closest = GetClosestAspectCamera(aspectRatio);
  if (closest && selected != closest) {
    Disable();
    selected = closest;
    Switch(*closest, true);
  }
  return closest;
}

void VirtualCameraGroup::Disable() {
  if (const auto previous = std::exchange(selected, nullptr)) Switch(*previous, false);
}

}  // namespace Pelzo
