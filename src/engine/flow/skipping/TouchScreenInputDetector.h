#pragma once

#include "engine/flow/skipping/SlamInputDetectors.h"
#include "runtime/drawing/Camera.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// Marks the collider of its object as a place where a tap is no skip.
class SlamInputBlocker : public Component, public IPressTarget, public IHoverTarget {
 public:
  bool IsHit() const { return mouseDown || mouseIn; }

 protected:
  void PointerPressed(const PointerState&) override { mouseDown = true; }
  void PointerReleased(const PointerState&) override { mouseDown = false; }
  void PointerEntered(const PointerState&) override { mouseIn = true; }
  void PointerExited(const PointerState&) override { mouseIn = false; }
  void DisableStep() override { mouseDown = mouseIn = false; }

 private:
  bool mouseDown = false;
  bool mouseIn = false;
};

/// Listens for a tap on the screen, and reports it late in the frame.
class TouchScreenInputDetector : public Component, public ISlamInputDetector {
 public:
  /// `MouseUp` reports in the frame after the press, whether the pointer was lifted or not, and asks no camera.
  enum class MouseInputType { MouseDown, MouseUp };
  BOOST_DESCRIBE_NESTED_ENUM(MouseInputType, MouseDown, MouseUp)

  static void Describe(Description<TouchScreenInputDetector>& d);

  void Enable(bool enable) override { slamEnabled = enable; }

 protected:
  void FrameStep() override;
  void LateStep() override;

 private:
  bool IsBlocked() const;

  std::vector<Ref<Camera>> inputCameras;
  std::vector<Ref<SlamInputBlocker>> inputBlockers;
  MouseInputType inputType = MouseInputType::MouseDown;

  bool slamEnabled = false;
  bool mouseDownLastFrame = false;
  bool blockerHitLastFrame = false;
  bool inputReceived = false;
};

}  // namespace Pelzo::Games
