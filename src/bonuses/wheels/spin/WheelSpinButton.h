#pragma once

#include "bonuses/shared/PressToStartController.h"
#include "bonuses/wheels/spin/WheelPointerController.h"
#include "bonuses/wheels/spin/WheelThrowInput.h"

namespace Pelzo::Games {

/// Lets the player throw a wheel, once for each activation: by a drag, a tap, the dash's button, or by waiting.
/// The dummy then turns on until the real spin takes over. It may be the very wheel that spins.
class WheelSpinButton : public Component {
 public:
  enum class TouchState { Idle, Held, Returning, Spinning, Stopped };

  static void Describe(Description<WheelSpinButton>& d);

  Event<WheelThrow> ButtonPressEvent;
  /// With the dummy's angle.
  Event<float> ButtonRotatedEvent;
  Event<> WheelGrabbedEvent;
  /// Let go too slowly to throw.
  Event<> WheelReleasedEvent;
  Event<> ButtonSlammedEvent;

  TouchState State() const { return state; }

  void ActivateSpinButton();
  void DeactivateSpinButton();
  void StartAutoSpinDelay();
  void StopAutoSpinDelay() { autoSpin.Stop(); }
  /// Throws at a random speed, unless the wheel is held or on the move.
  void OnSpinButtonPressed();

  /// From now on a touch slams.
  void HandleServerResponseReceived();
  void StopFixedStepAfterSpin() { dummy.StopTurning(); }

 protected:
  void WakeStep() override;
  void FixedStep() override;

 private:
  void OnWheelGrabbed();
  void OnWheelReleased();
  void OnButtonPressed();
  void Throw();
  void UpdateManualWheelRotation();
  void TellPointer() const;
  void ResetDummyWheelRotation();

  Ref<Object> dummyWheelObject;
  Ref<Object> dummyWheelPivot;
  Ref<Camera> mainCamera;
  float autoSpinDelayTime = PressToStartController::AutoStartTime;
  Ref<WheelPointerController> wheelPointer;

  WheelThrowInput dummy;
  TouchState state = TouchState::Idle;
  RoutineHandle autoSpin;
  bool armed = false;
  bool wheelSlammable = false;
};

}  // namespace Pelzo::Games
