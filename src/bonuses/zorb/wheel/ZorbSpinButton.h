#pragma once

#include "bonuses/shared/PressToStartController.h"
#include "bonuses/wheels/spin/WheelThrowInput.h"
#include "bonuses/zorb/ZorbNagController.h"
#include "bonuses/zorb/audio/ZorbAudioPlayer.h"
#include "engine/flow/controls/DashControlLease.h"

namespace Pelzo::Games {

/// Lets the player throw a dummy of three rings, once for each activation: by a drag, a tap, the dash's button, or by
/// waiting.
class ZorbSpinButton : public Component, public IZorbAudioUser {
 public:
  static void Describe(Description<ZorbSpinButton>& d);

  Event<WheelThrow> ButtonPressEvent;
  /// With the angle of the dummy's inner ring.
  Event<float> ButtonRotatedEvent;

  void ActivateSpinButton();
  void DeactivateSpinButton();
  /// It cannot be pressed on the way into its scene.
  void OnTransitionStart() { EnableInput(false); }
  void OnTransitionStop() { EnableInput(armed); }
  /// Throws clockwise, at a random speed.
  void OnButtonPressed();

 protected:
  void WakeStep() override;
  void FixedStep() override;

 private:
  enum class TouchState { Held, Returning, Released };

  void EnableInput(bool enable);
  void StartAutoSpin();
  void OnWheelGrabbed();
  void OnWheelReleased();
  void Throw();

  Ref<Object> dummyWheelObject;
  PerRing<Ref<Object>> dummyWheelPivots;
  Ref<Camera> mainCamera;
  Ref<ZorbNagController> nagController;
  float autoSpinTime = PressToStartController::AutoStartTime;

  WheelThrowInput dummy;
  TouchState state = TouchState::Released;
  DashControlLease dashButton;
  RoutineHandle autoSpin;
  bool armed = false;
};

}  // namespace Pelzo::Games
