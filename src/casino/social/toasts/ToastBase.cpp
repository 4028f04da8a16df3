#include "casino/social/toasts/ToastBase.h"

#include "runtime/Runtime.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ToastBase);

void ToastBase::Describe(Description<ToastBase>& d) {
  d.Base<AnimatedComponent>().Field("CTAButton", &ToastBase::CTAButton);
}

void ToastBase::EnableStep() {
  AnimatedComponent::EnableStep();
  if (CTAButton) whileEnabled.Add(CTAButton->ClickEvent, {this, &ToastBase::OnPointerClick});
}

void ToastBase::OnPointerClick() {
  if (auto* analytic = Owner().Find<ClickAnalytic>()) analytic->Send();
  ClickEvent();
}

}  // namespace Pelzo::Casino
