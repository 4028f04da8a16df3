/*
 * Passes the hourly bonus button's events on to the widget's owner and decides when the button is
 * enabled.
 */
#include "casino/bonus/hourly/PeriodicBonusWidget.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PeriodicBonusWidget);

void PeriodicBonusWidget::Describe(Description<PeriodicBonusWidget>& d) {
  d.Base<CasinoWidget>().Field("hourlyBonus", &PeriodicBonusWidget::hourlyBonus, Required);
}

void PeriodicBonusWidget::EnableAllInteraction() {
  CasinoWidget::EnableAllInteraction();
  Allow(true, bonusAllowed);
}

void PeriodicBonusWidget::DisableAllInteraction() {
  CasinoWidget::DisableAllInteraction();
  Allow(false, bonusAllowed);
}

void PeriodicBonusWidget::AllowHourlyBonus(bool allowed) { Allow(interactionAllowed, allowed); }

void PeriodicBonusWidget::Allow(bool interaction, bool bonus) {
  // Both conditions are stored, so changing one keeps the other. After AllowHourlyBonus(false),
  // EnableAllInteraction calls Allow(true, false) and the button stays disabled until
  // AllowHourlyBonus(true).
  interactionAllowed = interaction;
  bonusAllowed = bonus;
  hourlyBonus->SetEnabledState(interaction && bonus);
}

void PeriodicBonusWidget::EnableStep() {
  CasinoWidget::EnableStep();
  whileEnabled.Add(hourlyBonus->CollectEvent, Relay(this, CollectPeriodicBonusEvent));
  whileEnabled.Add(hourlyBonus->PurchaseEvent, Relay(this, PurchasePeriodicBonusEvent));
}

}  // namespace Pelzo::Casino
