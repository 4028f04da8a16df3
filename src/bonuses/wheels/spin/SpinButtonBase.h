#pragma once

#include "bonuses/shared/PressToStartController.h"
#include "bonuses/wheels/spin/WheelThrowInput.h"

namespace Pelzo::Games {

/// A dummy wheel that the player can throw, once for each activation: by a drag, a tap, a press of whatever else calls
/// `OnButtonPressed`, or by waiting. It then turns on until the real spin takes over.
class SpinButtonBase : public Component {
 public:
  enum class TouchState { Idle, Held, Returning, Spinning, Stopped };

  static void Describe(Description<SpinButtonBase>& d);

  Event<WheelThrow> ButtonPressEvent;
  /// With the dummy's angle.
  Event<float> ButtonRotatedEvent;

  TouchState State() const { return state; }

  virtual void ActivateSpinButton();
  virtual void DeactivateSpinButton();
  void StartAutoSpinDelay();
  void StopAutoSpinDelay() { autoSpin.Stop(); }
  /// Throws clockwise, at a random speed.
  virtual void OnButtonPressed();

 protected:
  /// A fault of the dummy is logged, and then no touch is heard.
  void WakeStep() override;
  void FixedStep() override;

  virtual void OnWheelGrabbed() = 0;
  /// The player has let go too slowly to throw.
  virtual void OnWheelLetGo() = 0;
  /// It has moved from that angle, under the finger or by itself after a throw.
  virtual void OnWheelTurned(float /*angleBefore*/) {}

  void Grab();
  virtual void ResetDummyWheelRotation();

  Ref<Object> dummyWheelObject;
  float autoSpinTime = PressToStartController::AutoStartTime;
  WheelThrowInput dummy;
  TouchState state = TouchState::Idle;
  /// It has yet to be thrown.
  bool armed = false;

 private:
  void OnWheelReleased(bool overAnything);
  void LetGo();
  void Throw();

  Ref<Camera> mainCamera;
  RoutineHandle autoSpin;
};

}  // namespace Pelzo::Games
