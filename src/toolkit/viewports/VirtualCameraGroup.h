#pragma once

#include <map>

#include "toolkit/viewports/VirtualCamera.h"

namespace Pelzo {

/// Cameras of one viewport number that were composed for different shapes. At most one of them is on.
class VirtualCameraGroup {
 public:
  /// Takes the camera over and switches it off.
  void Add(VirtualCamera& camera);

  /// The camera whose shape is nearest, and of two the wider; null when there is none.
  VirtualCamera* GetClosestAspectCamera(float aspectRatio);
  /// Switches that camera on in place of the one before, and gives it.
  VirtualCamera* SetActive(float aspectRatio);
  void Disable();

 private:
  std::vector<Ref<VirtualCamera>> cameras;
  /// Aspect ratios within one narrow band keep the first choice made for it, so a wobble cannot make cameras flicker.
  std::map<int, Ref<VirtualCamera>> aspectRatioHashToCamera;
  Ref<VirtualCamera> selected;
};

}  // namespace Pelzo
