/*
 * Keeps the popup's offer in step with the store inventory and hides the popup as soon as a
 * purchase is asked for.
 */
#include "casino/bonus/hourly/BoosterCoinsPopup.h"

#include "host/network/messages/ServerUpdates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BoosterCoinsPopup);

void BoosterCoinsPopup::Describe(Description<BoosterCoinsPopup>& d) {
  d.Base<OfferPopup>().Field("offer", &BoosterCoinsPopup::offer, Required);
}

BoosterCoinsPopup::BoosterCoinsPopup() {
  PurchaseEvent += {this, [this] { Hide(); }};
}

void BoosterCoinsPopup::UpdateData(const INetworkData& message) {
  const INetworkData record = message.At("data.hourlyBonus");
  if (message.Command() != ServerUpdates::StoreInventory || !record) return;
  offer->SetProduct(ProductRecord(record));
  hasProduct = true;
}

void BoosterCoinsPopup::ComponentHidden() {
  OfferPopup::ComponentHidden();
  // Raised after the base has done its part of the hiding, and after a purchase too.
  UserClosedEvent();
}

}  // namespace Pelzo::Casino
