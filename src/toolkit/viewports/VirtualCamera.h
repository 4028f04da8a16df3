#pragma once

#include "runtime/drawing/Camera.h"
#include "toolkit/viewports/IVirtualCameraHandler.h"

namespace Pelzo {

/// Keeps a camera's picture within the driving `VirtualViewport` of its number, at the shape it was composed for.
class VirtualCamera : public Component, public IVirtualCameraHandler {
 public:
  static void Describe(Description<VirtualCamera>& d);

  /// Without one, the camera on its own object.
  Ref<Camera> cameraToAdjust;
  int viewportNumber = 0;
  /// Width over height.
  float aspectRatio = 0;
  /// In percent: x and y shift the picture by that much of half the viewport, and z enlarges the viewport.
  Vec3 overscan{0};
  bool registerToVirtualViewportManager = true;

  Camera* CameraToAdjust() const;
  /// For a controller that lays this camera out itself.
  void DisableVirtualViewportManagerRegistration();

  std::vector<int> HandledViewports() const override { return {viewportNumber}; }
  bool RegisterToVirtualViewportManager() const override { return registerToVirtualViewportManager; }
  float GetAspectRatio(float, int viewport) override { return viewport == viewportNumber ? aspectRatio : 0; }
  Vec3 GetOverscan(float, int viewport) override { return viewport == viewportNumber ? overscan : Vec3(0); }
  void UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio, int viewport, float transitionTime) override;

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  void AnimateViewportResize(Camera& camera, const Rect& end, float duration);
  void Unregister();

  RoutineHandle resize;
  /// The target of the resize that is under way.
  std::optional<Rect> resizeEndRect;
};

}  // namespace Pelzo
