/*
 * Keeps an on or off value that clicks and code change through the same setter, and mirrors it in
 * a mark object. Whether it is interactive limits clicks only.
 */
#include "toolkit/controls/PlainToggle.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(PlainToggle);

void PlainToggle::Describe(Description<PlainToggle>& d) {
  d.Field("isOn", &PlainToggle::on)
      .Field("mark", &PlainToggle::mark, Required)
      .Field("dimmer", &PlainToggle::dimmer)
      .Field("clickSound", &PlainToggle::clickSound);
}

void PlainToggle::SetOn(bool now) {
  // An unchanged value raises nothing, so a listener may write the same value back without
  // starting a loop.
  if (std::exchange(on, now) == now) return;
  Show();
  ValueChangedEvent(now);
}

void PlainToggle::SetInteractive(bool now) {
  interactive = now;
  Show();
}

void PlainToggle::PointerClicked(const PointerState&) {
  if (!interactive) return;
  clickSound.Play();
  SetOn(!on);
}

void PlainToggle::Show() {
  SetActive(mark, on);
  if (dimmer) dimmer->opacity = interactive ? 1 : 0.4f;
}

}  // namespace Pelzo
