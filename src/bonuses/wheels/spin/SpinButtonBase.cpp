#include "bonuses/wheels/spin/SpinButtonBase.h"

#include "bonuses/wheels/spin/MouseClickDetector.h"
#include "runtime/base/Log.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

void SpinButtonBase::Describe(Description<SpinButtonBase>& d) {
  d.Field("dummyWheelObject", &SpinButtonBase::dummyWheelObject, Required)
      .Field("mainCamera", &SpinButtonBase::mainCamera, Required);
}

void SpinButtonBase::WakeStep() {
  const std::string& name = dummyWheelObject->Name();
  auto* detector = dummyWheelObject->Find<MouseClickDetector>();
  if (!detector)
    return Log::Error("{} must have a MouseClickDetector component in order for the spin button to work.", name);
  if (!dummyWheelObject->FindInChildren<Drawable>())
    return Log::Error("{} must have renderers for each of its meshes.", name);
  detector->MouseDownEvent += {this, &SpinButtonBase::OnWheelGrabbed};
  detector->MouseUpEvent += {this, &SpinButtonBase::OnWheelReleased};
}

void SpinButtonBase::ActivateSpinButton() {
  armed = true;
  SetColliderEnabled(*dummyWheelObject, true);
  ResetDummyWheelRotation();
  dummyWheelObject->SetActive(true);
}

void SpinButtonBase::DeactivateSpinButton() {
  armed = false;
  StopAutoSpinDelay();
  SetColliderEnabled(*dummyWheelObject, false);
  ResetDummyWheelRotation();
}

void SpinButtonBase::StartAutoSpinDelay() {
  StopAutoSpinDelay();
  autoSpin = After(autoSpinTime, {this, &SpinButtonBase::OnButtonPressed});
}

void SpinButtonBase::OnButtonPressed() {
  if (!armed) return;
  dummy.ThrowAtRandom();
  Throw();
}

void SpinButtonBase::Grab() {
  dummy.Grab();
  state = TouchState::Held;
}

void SpinButtonBase::OnWheelReleased(bool overAnything) {
  if (!armed) return;
  switch (dummy.JudgeRelease()) {
    case WheelThrowInput::Release::Tap:
      return overAnything ? OnButtonPressed() : LetGo();
    case WheelThrowInput::Release::Throw:
      return Throw();
    case WheelThrowInput::Release::SpringBack:
      return LetGo();
  }
}

void SpinButtonBase::LetGo() {
  state = TouchState::Returning;
  OnWheelLetGo();
}

void SpinButtonBase::Throw() {
  StopAutoSpinDelay();
  armed = false;
  state = TouchState::Spinning;
  ButtonPressEvent(dummy.Throw());
}

void SpinButtonBase::FixedStep() {
  const float before = dummy.Angle();
  if (state == TouchState::Returning) {
    if (dummy.SpringBack()) ResetDummyWheelRotation();
    return ButtonRotatedEvent(dummy.Angle());
  }
  const bool held = state == TouchState::Held;
  if (!(held ? dummy.FollowPointer(*mainCamera, *dummyWheelObject) : dummy.KeepTurning())) return;
  OnWheelTurned(before);
  ButtonRotatedEvent(dummy.Angle());
}

void SpinButtonBase::ResetDummyWheelRotation() {
  dummy.Reset();
  state = TouchState::Idle;
}

}  // namespace Pelzo::Games
