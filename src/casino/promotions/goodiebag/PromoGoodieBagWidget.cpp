#include "casino/promotions/goodiebag/PromoGoodieBagWidget.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoGoodieBagWidget);

void PromoGoodieBagWidget::Describe(Description<PromoGoodieBagWidget>& d) {
  d.Base<PromoWidget>().Field("goodieBagStatus", &PromoGoodieBagWidget::goodieBagStatus, Required);
}

// The bag may end before the widget has ever been shown, so it cannot wait for its start to listen.
void PromoGoodieBagWidget::UpdateData(const INetworkData& message) {
  goodieBagStatus->GoodieBagExpiredEvent.AddOnce({this, &PromoGoodieBagWidget::DispatchPromoExpiredEvent});
  goodieBagStatus->ModuleClickedEvent.AddOnce({this, &PromoGoodieBagWidget::OnPointerClick});
  goodieBagStatus->UpdateData(message);
}

void PromoGoodieBagWidget::Enable() {
  PromoWidget::Enable();
  goodieBagStatus->EnableInteraction(true);
}

void PromoGoodieBagWidget::Disable() {
  PromoWidget::Disable();
  goodieBagStatus->EnableInteraction(false);
}

void PromoGoodieBagWidget::OnPointerClick() {
  if (CurrentState() == PromoGoodieBagStatusModule::GoodieBagState::Enabled) PromoWidget::OnPointerClick();
}

}  // namespace Pelzo::Casino
