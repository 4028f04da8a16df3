#include "toolkit/buttons/AnalyticButton.h"

#include "runtime/core/Clock.h"
#include "runtime/core/Object.h"
#include "runtime/pointer/Collider.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo {

PELZO_REGISTER(AnalyticButton);

void AnalyticButton::Describe(Description<AnalyticButton>& d) {
  d.Base<Pressable>().Field("useCollider", &AnalyticButton::useCollider);
}

void AnalyticButton::OnInputDown() {
  if (!EnabledState()) return;
  DownState = true;
  AudioDown.Play();
  DownEvent();
}

void AnalyticButton::OnInputClick() {
  if (!EnabledState()) return;
  SendClickAnalytic();
  ClickEvent();
}

void AnalyticButton::ForgetPress() { meaningChange = Time().Scaled(); }

void AnalyticButton::PointerPressed(const PointerState& pointer) {
  if (IsPressedBy(pointer)) OnInputDown();
}

void AnalyticButton::PointerClicked(const PointerState& pointer) {
  if (IsPressedBy(pointer) && pointer.pressTime > meaningChange) OnInputClick();
}

void AnalyticButton::DisableStep() {
  HoveredState = DownState = false;
  ForgetPress();
}

bool AnalyticButton::IsPressedBy(const PointerState& pointer) const {
  const bool isMeant = !useCollider || (pointer.hitAtPress == &Owner() && Owner().Find<Collider>());
  return isMeant && PriceGuard::Allows(pointer);
}

}  // namespace Pelzo
