#include "bonuses/zorb/wheel/ZorbSpinButton.h"

#include "bonuses/wheels/spin/MouseClickDetector.h"
#include "runtime/base/Log.h"
#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSpinButton);

void ZorbSpinButton::Describe(Description<ZorbSpinButton>& d) {
  d.Base<SpinButtonBase>()
      .Field("dummyWheelPivots", &ZorbSpinButton::dummyWheelPivots, Required)
      .Field("outerRing", &ZorbSpinButton::outerRing, Required)
      .Field("nagController", &ZorbSpinButton::nagController, Required)
      .Field("autoSpinTime", &ZorbSpinButton::autoSpinTime);
}

void ZorbSpinButton::WakeStep() {
  if (!dummyWheelObject->Find<Collider>()) Log::Error("{} requires a collider in order to work.", Owner().Name());
  SpinButtonBase::WakeStep();
  dashButton.PressedEvent += {this, &ZorbSpinButton::OnButtonPressed};
  for (const ZorbRing ring : ZorbRings) dummy.AddPivot(*dummyWheelPivots[ring], ring == ZorbRing::Middle ? -1 : 1);
  DeactivateSpinButton();
}

void ZorbSpinButton::FixedStep() {
  SpinButtonBase::FixedStep();
  if (state == TouchState::Held) outerRing->PerformSegmentAtPointerEffects(true);
}

void ZorbSpinButton::ActivateSpinButton() {
  SpinButtonBase::ActivateSpinButton();
  dashButton.Take(true);
  StartAutoSpinDelay();
}

void ZorbSpinButton::DeactivateSpinButton() {
  SpinButtonBase::DeactivateSpinButton();
  dashButton.Release();
}

void ZorbSpinButton::EnableInput(bool enable) {
  SetColliderEnabled(*dummyWheelObject, enable);
  if (dashButton.IsHeld()) dashButton.Take(enable);
}

void ZorbSpinButton::OnButtonPressed() {
  if (armed) PlaySound(AudioType::ButtonPress);
  SpinButtonBase::OnButtonPressed();
}

void ZorbSpinButton::OnWheelGrabbed() {
  if (!armed) return;
  Grab();
  StopAutoSpinDelay();
  nagController->PauseNag();
}

void ZorbSpinButton::OnWheelLetGo() {
  StartAutoSpinDelay();
  nagController->StartNag();
}

}  // namespace Pelzo::Games
