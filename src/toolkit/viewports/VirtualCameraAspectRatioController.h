#pragma once

#include "toolkit/viewports/VirtualCameraGroup.h"

namespace Pelzo {

/// Of several cameras that were composed for different shapes, switches on the one closest to its viewport's shape.
/// Each camera needs an object of its own, as that is switched with it.
class VirtualCameraAspectRatioController : public Component, public IVirtualCameraHandler {
 public:
  static void Describe(Description<VirtualCameraAspectRatioController>& d);

  /// Read once, when the controller wakes.
  std::vector<Ref<VirtualCamera>> camerasToManage;

  std::vector<int> HandledViewports() const override;
  bool RegisterToVirtualViewportManager() const override { return true; }
  float GetAspectRatio(float viewportAspectRatio, int viewport) override;
  Vec3 GetOverscan(float viewportAspectRatio, int viewport) override;
  void UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio, int viewport, float transitionTime) override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  VirtualCamera* Closest(float viewportAspectRatio, int viewport);

  std::map<int, VirtualCameraGroup> virtualCameraLookup;
};

}  // namespace Pelzo
