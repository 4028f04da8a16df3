#pragma once

#include "toolkit/viewports/VirtualCamera.h"

namespace Pelzo::Games {

/// Centres a scene in the cabinet's window, as large as lets `leastSize` show there. The camera itself takes the whole
/// screen, so the backdrop goes on beside the scene and beneath the bars, whatever the screen's shape.
class GameCamera : public VirtualCamera {
 public:
  static void Describe(Description<GameCamera>& d);

  float GetAspectRatio(float viewportAspectRatio, int) override { return viewportAspectRatio; }
  void UpdateRenderArea(const Rect& renderRect, float viewportAspectRatio, int viewport, float transitionTime) override;

 private:
  Vec2 leastSize{1280, 540};
};

}  // namespace Pelzo::Games
