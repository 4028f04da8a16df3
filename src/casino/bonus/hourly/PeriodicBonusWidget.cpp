#include "casino/bonus/hourly/PeriodicBonusWidget.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PeriodicBonusWidget);

void PeriodicBonusWidget::Describe(Description<PeriodicBonusWidget>& d) {
  d.Base<CasinoWidget>().Field("hourlyBonus", &PeriodicBonusWidget::hourlyBonus, Required);
}

void PeriodicBonusWidget::EnableAllInteraction() {
  CasinoWidget::EnableAllInteraction();
  hourlyBonus->Enable();
}

void PeriodicBonusWidget::DisableAllInteraction() {
  CasinoWidget::DisableAllInteraction();
  hourlyBonus->Disable();
}

void PeriodicBonusWidget::EnableStep() {
  CasinoWidget::EnableStep();
  whileEnabled.Add(hourlyBonus->CollectEvent, Relay(this, CollectPeriodicBonusEvent));
  whileEnabled.Add(hourlyBonus->PurchaseEvent, Relay(this, PurchasePeriodicBonusEvent));
}

}  // namespace Pelzo::Casino
