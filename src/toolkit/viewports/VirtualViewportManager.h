#pragma once

#include <map>

#include "runtime/core/Singleton.h"
#include "toolkit/viewports/IVirtualCameraHandler.h"

namespace Pelzo {

class VirtualViewport;

/// Links viewports and cameras by number. Of the enabled viewports of one number, the earliest drives the cameras.
class VirtualViewportManager : public Singleton<VirtualViewportManager> {
 public:
  /// Lays it out at once for each of its numbers that has a driver.
  void AddVirtualCamera(IVirtualCameraHandler& handler);
  void RemoveVirtualCamera(IVirtualCameraHandler& handler);
  /// Notes whether the viewport is enabled. The cameras follow it at once while it drives them, and move over to the
  /// next when it stops driving.
  void UpdateCameras(VirtualViewport& viewport);

 private:
  struct VirtualViewportLink {
    std::vector<Ref<VirtualViewport>> viewports;
    std::vector<Ref<IVirtualCameraHandler>> cameras;
  };

  std::map<int, VirtualViewportLink> links;
};

}  // namespace Pelzo
