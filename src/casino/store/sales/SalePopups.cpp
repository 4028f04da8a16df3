#include "casino/store/sales/SalePopups.h"

#include "model/events/OfferEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BonusSalePopup);
PELZO_REGISTER(GenericSale);

void BonusSalePopup::Describe(Description<BonusSalePopup>& d) {
  d.Base<PopupCTAComponent>().Field("BonusPercentTextField", &BonusSalePopup::BonusPercentTextField);
}

void BonusSalePopup::SetData(const IEventData& data) {
  BonusPercentTextField.Set(data.As<TriggerSaleEvent>().PromoText);
}

void GenericSale::Describe(Description<GenericSale>& d) {
  d.Base<PopupComponent>().Field("OpenStoreButton", &GenericSale::OpenStoreButton, Required);
}

void GenericSale::WakeStep() {
  PopupComponent::WakeStep();
  OpenStoreButton->Enable();
  OpenStoreButton->ClickEvent += Relay(this, OpenStoreEvent);
}

}  // namespace Pelzo::Casino
