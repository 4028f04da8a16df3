#include "bonuses/wheels/spin/WheelSpinButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSpinButton);

void WheelSpinButton::Describe(Description<WheelSpinButton>& d) {
  d.Base<SpinButtonBase>()
      .Field("dummyWheelPivot", &WheelSpinButton::dummyWheelPivot, Required)
      .Field("autoSpinDelayTime", &WheelSpinButton::autoSpinTime)
      .Field("wheelPointer", &WheelSpinButton::wheelPointer, Required);
}

void WheelSpinButton::WakeStep() {
  SpinButtonBase::WakeStep();
  dummy.AddPivot(*dummyWheelPivot);
  DeactivateSpinButton();
}

void WheelSpinButton::OnSpinButtonPressed() {
  if (state == TouchState::Idle) OnButtonPressed();
}

/// The reply may be to a throw of the visit before, and then the finger must let go of the wheel.
void WheelSpinButton::HandleServerResponseReceived() {
  armed = false;
  wheelSlammable = true;
  state = TouchState::Spinning;
}

void WheelSpinButton::OnWheelGrabbed() {
  wheelPointer->AllowPointerFlick = false;
  if (state == TouchState::Idle) {
    Grab();
  } else if (wheelSlammable) {
    state = TouchState::Stopped;
    ButtonSlammedEvent();
  }
  WheelGrabbedEvent();
}

void WheelSpinButton::OnWheelTurned(float angleBefore) {
  const bool passedADegree = static_cast<int>(dummy.Angle()) != static_cast<int>(angleBefore);
  if (state == TouchState::Held) wheelPointer->AllowPointerFlick = passedADegree;
  const WheelThrow thrown = dummy.Throw();
  if (thrown.WheelSpeed != 0) wheelPointer->UpdatePointerDirection(thrown.Rotation(), thrown.WheelSpeed);
}

void WheelSpinButton::ResetDummyWheelRotation() {
  SpinButtonBase::ResetDummyWheelRotation();
  wheelPointer->AllowPegColliders(false);
  wheelSlammable = false;
}

}  // namespace Pelzo::Games
