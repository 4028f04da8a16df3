#include "toolkit/widgets/ScreenDim.h"

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"
#include "runtime/pointer/Collider.h"

namespace Pelzo {

PELZO_REGISTER(ScreenDim);

void ScreenDim::SetShown(bool shown) {
  if (shown && HiddenOrHiding()) Show();
  if (!shown && ShownOrShowing()) Hide();
}

void ScreenDim::StartStep() {
  ReversableAnimatedComponent::StartStep();
  const UiRect* rect = Owner().GetRect();
  auto* collider = Owner().Find<BoxCollider>();
  if (rect && collider) collider->size = rect->Size();
}

}  // namespace Pelzo
