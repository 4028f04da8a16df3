#include "toolkit/buttons/FooterButton.h"

#include "runtime/animation/Animator.h"

namespace Pelzo {

PELZO_REGISTER(FooterButton);

void FooterButton::Describe(Description<FooterButton>& d) {
  d.Base<Pressable>().Field("AnimatorComponent", &FooterButton::AnimatorComponent);
}

void FooterButton::PointerPressed(const PointerState&) {
  if (!EnabledState()) return;
  if (AnimatorComponent) AnimatorComponent->Play("DownMobile");
  AudioDown.Play();
  DownEvent();
}

void FooterButton::PointerReleased(const PointerState&) {
  if (AnimatorComponent) AnimatorComponent->Play("UpMobile");
}

void FooterButton::PointerClicked(const PointerState&) {
  if (!EnabledState()) return;
  SendClickAnalytic();
  ClickEvent();
}

}  // namespace Pelzo
