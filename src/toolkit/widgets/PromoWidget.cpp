#include "toolkit/widgets/PromoWidget.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(PromoWidget);

void PromoWidget::EnableAllInteraction() {
  CasinoWidget::EnableAllInteraction();
  Enable();
}

void PromoWidget::DisableAllInteraction() {
  CasinoWidget::DisableAllInteraction();
  Disable();
}

ClickAnalytic* PromoWidget::GetClickAnalytic() const { return Owner().Find<ClickAnalytic>(); }

void PromoWidget::OnPointerClick() {
  if (!EnabledState()) return;
  ClickEvent();
  if (ClickAnalytic* analytic = GetClickAnalytic()) analytic->Send();
}

}  // namespace Pelzo
