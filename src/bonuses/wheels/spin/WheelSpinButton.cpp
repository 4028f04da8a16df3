#include "bonuses/wheels/spin/WheelSpinButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSpinButton);

void WheelSpinButton::Describe(Description<WheelSpinButton>& d) {
  d.Field("dummyWheelObject", &WheelSpinButton::dummyWheelObject, Required)
      .Field("dummyWheelPivot", &WheelSpinButton::dummyWheelPivot, Required)
      .Field("mainCamera", &WheelSpinButton::mainCamera, Required)
      .Field("autoSpinDelayTime", &WheelSpinButton::autoSpinDelayTime)
      .Field("wheelPointer", &WheelSpinButton::wheelPointer, Required);
}

void WheelSpinButton::WakeStep() {
  MouseClickDetector* detector = DetectorOfDummyWheel(*dummyWheelObject);
  if (!detector) return;
  detector->MouseDownEvent += {this, &WheelSpinButton::OnWheelGrabbed};
  detector->MouseUpEvent += {this, &WheelSpinButton::OnWheelReleased};
  dummy.AddPivot(*dummyWheelPivot);
  DeactivateSpinButton();
}

void WheelSpinButton::ActivateSpinButton() {
  armed = true;
  SetColliderEnabled(*dummyWheelObject, true);
  ResetDummyWheelRotation();
  dummyWheelObject->SetActive(true);
}

void WheelSpinButton::DeactivateSpinButton() {
  armed = false;
  SetColliderEnabled(*dummyWheelObject, false);
  ResetDummyWheelRotation();
}

void WheelSpinButton::StartAutoSpinDelay() {
  StopAutoSpinDelay();
  autoSpin = After(autoSpinDelayTime, {this, &WheelSpinButton::OnSpinButtonPressed});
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
    dummy.Grab();
    state = TouchState::Held;
  } else if (wheelSlammable) {
    state = TouchState::Stopped;
    ButtonSlammedEvent();
  }
  WheelGrabbedEvent();
}

void WheelSpinButton::OnWheelReleased() {
  if (!armed) return;
  switch (dummy.JudgeRelease()) {
    case WheelThrowInput::Release::Tap:
      return OnButtonPressed();
    case WheelThrowInput::Release::Throw:
      return Throw();
    case WheelThrowInput::Release::SpringBack:
      state = TouchState::Returning;
      WheelReleasedEvent();
  }
}

void WheelSpinButton::OnButtonPressed() {
  if (!armed) return;
  dummy.ThrowAtRandom();
  Throw();
}

void WheelSpinButton::Throw() {
  StopAutoSpinDelay();
  armed = false;
  state = TouchState::Spinning;
  TellPointer();
  ButtonPressEvent(dummy.Throw());
}

void WheelSpinButton::FixedStep() {
  if (state == TouchState::Held) {
    UpdateManualWheelRotation();
  } else if (state == TouchState::Returning) {
    if (dummy.SpringBack()) ResetDummyWheelRotation();
    ButtonRotatedEvent(dummy.Angle());
  } else if (state == TouchState::Spinning && dummy.KeepTurning()) {
    TellPointer();
    ButtonRotatedEvent(dummy.Angle());
  }
}

void WheelSpinButton::UpdateManualWheelRotation() {
  const int wholeDegrees = static_cast<int>(dummy.Angle());
  if (!dummy.FollowPointer(*mainCamera, *dummyWheelObject)) return;
  wheelPointer->AllowPointerFlick = static_cast<int>(dummy.Angle()) != wholeDegrees;
  if (dummy.Throw().WheelSpeed != 0) TellPointer();
  ButtonRotatedEvent(dummy.Angle());
}

void WheelSpinButton::TellPointer() const {
  wheelPointer->UpdatePointerDirection(dummy.Throw().Rotation(), dummy.Throw().WheelSpeed);
}

void WheelSpinButton::ResetDummyWheelRotation() {
  wheelPointer->AllowPegColliders(false);
  wheelSlammable = false;
  dummy.Reset();
  state = TouchState::Idle;
}

}  // namespace Pelzo::Games
