#pragma once

#include "engine/flow/controls/DashControlLease.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// Waits for the player to start something, with the spin button or with a tap on the game.
class PressToStartController : public Component {
 public:
  /// The seconds after which a bonus that waits for the player starts by itself.
  static constexpr float AutoStartTime = 30;

  static void Describe(Description<PressToStartController>& d);
  PressToStartController();

  Event<> InputReceived;

  void Enable(bool enableInput) { lookForInput = enableInput; }

  /// Takes the spin button, enabled and in the skin, or gives it back. Asking twice changes nothing.
  void RequestSpinButton(bool requestControl);

 protected:
  void FrameStep() override;

 private:
  void InputFound();

  std::vector<Ref<Camera>> inputCameras;
  ButtonSkinsComponent fastForwardMediaComponents;
  DashControlLease casinoSpinButton;
  bool lookForInput = false;
};

}  // namespace Pelzo::Games
