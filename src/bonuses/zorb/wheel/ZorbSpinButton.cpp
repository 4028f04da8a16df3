#include "bonuses/zorb/wheel/ZorbSpinButton.h"

#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSpinButton);

void ZorbSpinButton::Describe(Description<ZorbSpinButton>& d) {
  d.Field("dummyWheelObject", &ZorbSpinButton::dummyWheelObject, Required)
      .Field("dummyWheelPivots", &ZorbSpinButton::dummyWheelPivots, Required)
      .Field("mainCamera", &ZorbSpinButton::mainCamera, Required)
      .Field("nagController", &ZorbSpinButton::nagController, Required)
      .Field("autoSpinTime", &ZorbSpinButton::autoSpinTime);
}

void ZorbSpinButton::WakeStep() {
  dashButton.PressedEvent += {this, &ZorbSpinButton::OnButtonPressed};
  if (!dummyWheelObject->Find<Collider>())
    return Log::Error("{} requires a collider in order to work.", Owner().Name());
  MouseClickDetector* detector = DetectorOfDummyWheel(*dummyWheelObject);
  if (!detector) return;
  detector->MouseDownEvent += {this, &ZorbSpinButton::OnWheelGrabbed};
  detector->MouseUpEvent += {this, &ZorbSpinButton::OnWheelReleased};
  for (const ZorbRing ring : ZorbRings) dummy.AddPivot(*dummyWheelPivots[ring], ring == ZorbRing::Middle ? -1 : 1);
  DeactivateSpinButton();
}

void ZorbSpinButton::ActivateSpinButton() {
  armed = true;
  dummy.Reset();
  dummyWheelObject->SetActive(true);
  dashButton.Take(true);
  EnableInput(true);
  StartAutoSpin();
}

void ZorbSpinButton::DeactivateSpinButton() {
  armed = false;
  state = TouchState::Released;
  autoSpin.Stop();
  dummy.Reset();
  dashButton.Release();
  EnableInput(false);
}

void ZorbSpinButton::EnableInput(bool enable) {
  SetColliderEnabled(*dummyWheelObject, enable);
  if (dashButton.IsHeld()) dashButton.Take(enable);
}

void ZorbSpinButton::StartAutoSpin() {
  autoSpin.Stop();
  autoSpin = After(autoSpinTime, {this, &ZorbSpinButton::OnButtonPressed});
}

void ZorbSpinButton::OnButtonPressed() {
  if (!armed) return;
  PlaySound(AudioType::ButtonPress);
  dummy.ThrowAtRandom();
  Throw();
}

void ZorbSpinButton::OnWheelGrabbed() {
  if (!armed) return;
  dummy.Grab();
  state = TouchState::Held;
  autoSpin.Stop();
  nagController->PauseNag();
}

void ZorbSpinButton::OnWheelReleased() {
  if (!armed) return;
  switch (dummy.JudgeRelease()) {
    case WheelThrowInput::Release::Tap:
      return OnButtonPressed();
    case WheelThrowInput::Release::Throw:
      return Throw();
    case WheelThrowInput::Release::SpringBack:
      state = TouchState::Returning;
      StartAutoSpin();
      nagController->StartNag();
  }
}

void ZorbSpinButton::Throw() {
  armed = false;
  state = TouchState::Released;
  autoSpin.Stop();
  EnableInput(false);
  ButtonPressEvent(dummy.Throw());
}

void ZorbSpinButton::FixedStep() {
  if (state == TouchState::Returning) {
    if (dummy.SpringBack()) dummy.Reset(), state = TouchState::Released;
    ButtonRotatedEvent(dummy.Angle());
  } else if (state == TouchState::Held ? dummy.FollowPointer(*mainCamera, *dummyWheelObject) : dummy.KeepTurning()) {
    ButtonRotatedEvent(dummy.Angle());
  }
}

}  // namespace Pelzo::Games
