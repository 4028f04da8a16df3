#pragma once

#include "engine/flow/skipping/ButtonSlammableDelayController.h"

namespace Pelzo::Games {

/// While its button is enabled, a tap in the area of a camera slams it too, late in that frame.
class TouchAndButtonSlammableDelayController : public ButtonSlammableDelayController {
 public:
  static void Describe(Description<TouchAndButtonSlammableDelayController>& d);

 protected:
  void FrameStep() override;
  void LateStep() override;

 private:
  std::vector<Ref<Camera>> inputCameras;
  bool delayInputByFrame = false;

  /// Set by a tap. It slams only the run that was tapped.
  Callback<> slamInput;
  bool mouseDownLastFrame = false;
};

}  // namespace Pelzo::Games
