/*
 * Turns either the press or the click of a pointer into a `ButtonPressed` report, as
 * `eventOnMouseUp` chooses, so one touch does not report twice.
 */
#include "engine/flow/controls/Button.h"

#include "runtime/Runtime.h"

namespace Pelzo::Games {

PELZO_REGISTER(Button);

void Button::Describe(Description<Button>& d) {
  d.Field("eventOnMouseUp", &Button::eventOnMouseUp)
      .Field("buttonAction", &Button::buttonAction)
      .Field("buttonPressSound", &Button::buttonPressSound);
}

void Button::PointerPressed(const PointerState&) {
  if (!eventOnMouseUp) Press();
}

void Button::PointerClicked(const PointerState&) {
  if (eventOnMouseUp) Press();
}

void Button::Press() {
  // Both ways lead here, so a switched-off button neither sounds nor reports.
  if (!IsActiveAndEnabled()) return;
  buttonPressSound.Play();
  ButtonPressed(buttonAction.value_or(Owner().Name()));
}

}  // namespace Pelzo::Games
