/*
 * Reports taps on the screen, unless a blocker is hit. `FrameStep` decides from this frame and
 * from what it kept of the last, and `LateStep` raises the event once.
 */
#include "engine/flow/skipping/TouchScreenInputDetector.h"

#include "engine/flow/skipping/TapInCameras.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Games {

PELZO_REGISTER(SlamInputBlocker);
PELZO_REGISTER(TouchScreenInputDetector);

void TouchScreenInputDetector::Describe(Description<TouchScreenInputDetector>& d) {
  d.Field("inputCameras", &TouchScreenInputDetector::inputCameras)
      .Field("inputBlockers", &TouchScreenInputDetector::inputBlockers)
      .Field("inputType", &TouchScreenInputDetector::inputType);
}

void TouchScreenInputDetector::FrameStep() {
  const bool mouseDown = Pointer::Instance().WasPressedThisFrame();
  // For `MouseUp`, a press in frame 10 is reported in frame 11, unless frame 11 has a press too or
  // a blocker was hit in frame 10. `slamEnabled` counts as it stands in frame 11.
  const bool tapped = inputType == MouseInputType::MouseDown
                          ? !mouseDownLastFrame && TapInCameras(inputCameras) && !IsBlocked()
                          : mouseDownLastFrame && !mouseDown && !blockerHitLastFrame;
  inputReceived = slamEnabled && tapped;
  // Stored last, as the test above needs the values of the frame before.
  mouseDownLastFrame = mouseDown;
  blockerHitLastFrame = IsBlocked();
}

void TouchScreenInputDetector::LateStep() {
  if (std::exchange(inputReceived, false)) slamInputReceived();
}

bool TouchScreenInputDetector::IsBlocked() const {
  return std::ranges::any_of(inputBlockers, [](const auto& blocker) { return blocker && blocker->IsHit(); });
}

}  // namespace Pelzo::Games
