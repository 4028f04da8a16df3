#include "titles/torvane/gallowin/TorvaneSpinButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneSpinButton);

void TorvaneSpinButton::Describe(Description<TorvaneSpinButton>& d) {
  d.Field("dashButtonReference", &TorvaneSpinButton::dashButtonReference, Required)
      .Field("autoStartTime", &TorvaneSpinButton::autoStartTime);
}

void TorvaneSpinButton::WakeStep() {
  dashButtonReference->ButtonPressedEvent += {this, &TorvaneSpinButton::InvokeButtonPressed};
}

void TorvaneSpinButton::SetButtonState(TorvaneButtonStates state) {
  using enum TorvaneButtonStates;
  if (state == buttonState || (state != NA && !IsActiveAndEnabled())) return;
  StopRoutines();
  buttonStateChanged(std::exchange(buttonState, state), state);
  if (dashButtonReference) state == NA ? dashButtonReference->ReleaseControl() : DressDashButton();
  if (state == SpinEnabled) After(autoStartTime, {this, &TorvaneSpinButton::InvokeButtonPressed});
}

void TorvaneSpinButton::DressDashButton() const {
  using enum TorvaneButtonStates;
  dashButtonReference->TakeControl(false);
  // This puts the skin for hurrying on.
  dashButtonReference->Enable(TakesPresses());
  if (buttonState == SpinEnabled || buttonState == SpinDisabled) dashButtonReference->ReskinButton({});
}

bool TorvaneSpinButton::TakesPresses() const {
  return buttonState == TorvaneButtonStates::SpinEnabled || buttonState == TorvaneButtonStates::FastForwardEnabled;
}

void TorvaneSpinButton::PointerClicked(const PointerState&) {
  if (TakesPresses()) InvokeButtonPressed();
}

}  // namespace Pelzo::Games
