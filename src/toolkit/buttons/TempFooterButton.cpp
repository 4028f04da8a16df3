#include "toolkit/buttons/TempFooterButton.h"

#include "runtime/animation/Animator.h"
#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(TempFooterButton);

void TempFooterButton::PointerEntered(const PointerState&) {
  Play("HoverOn");
  playHoverOffState = true;
}

void TempFooterButton::PointerClicked(const PointerState&) {
  Play("Click");
  playHoverOffState = false;
  ClickEvent();
}

void TempFooterButton::PointerExited(const PointerState&) {
  if (playHoverOffState) Play("HoverOff");
}

void TempFooterButton::Play(const char* state) const {
  if (auto* animator = Owner().Find<Animator>()) animator->Play(state);
}

}  // namespace Pelzo
