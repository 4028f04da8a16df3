#include "toolkit/buttons/ToggleControl.h"

#include "runtime/animation/Animator.h"

namespace Pelzo {

PELZO_REGISTER(ToggleControl);

void ToggleControl::Describe(Description<ToggleControl>& d) {
  d.Field("ToggleAnimations", &ToggleControl::ToggleAnimations)
      .Field("AudioClick", &ToggleControl::AudioClick)
      .Field("UsePointerDown", &ToggleControl::UsePointerDown);
}

void ToggleControl::SetToggleState(ToggleState state, bool animate) {
  if (state == State && animate) return;
  State = state;
  if (!ToggleAnimations) return;
  if (state == ToggleState::On) {
    ToggleAnimations->Play(animate ? "ToggleOn" : "On");
  } else {
    ToggleAnimations->Play(animate ? "ToggleOff" : "Off");
  }
}

void ToggleControl::PointerPressed(const PointerState&) {
  if (UsePointerDown) Flip();
}

void ToggleControl::PointerClicked(const PointerState&) {
  if (!UsePointerDown) Flip();
}

void ToggleControl::Flip() {
  SetToggleState(State == ToggleState::On ? ToggleState::Off : ToggleState::On);
  ToggleStateChangeEvent(State);
  AudioClick.Play();
}

}  // namespace Pelzo
