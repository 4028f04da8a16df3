#include "casino/store/deals/DealPopupController.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"
#include "model/events/OfferEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

// An update without a deal takes the top bar's button away, and nothing else may go on offering it.
void DealPopupController::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerUpdates::StoreInventory) return;
  currentDealData.reset();
  if (const INetworkData deal = message.At("data.dealButton")) currentDealData.emplace(deal);
}

void DealPopupController::SetData(const IEventData& data) {
  const auto* event = dynamic_cast<const TriggerDealEvent*>(&data);
  if (event && currentDealData) currentDealData->PromoText = event->PromoText;
}

void DealPopupController::Show(bool autoClose) {
  Discard(currentDealPopup);
  if (DealAvailable()) CreatePopup();
  CurrentSubComponent = currentDealPopup.Get();
  SubComponentManager::Show(autoClose);
}

bool DealPopupController::DealAvailable() const {
  return currentDealData && CasinoModel::ServerTime() < currentDealData->ExpiryTime;
}

void DealPopupController::CreatePopup() {
  currentDealPopup = templateLookup.Instantiate(currentDealData->Asset, Owner());
  if (!currentDealPopup) return ErrorLogger::Log("Unable to find deal " + currentDealData->Asset.Text);
  currentDealPopup->CloseClickEvent += Relay(this, DealDismissedEvent);
  currentDealPopup->PurchaseEvent += Relay(this, PurchaseEvent);
  currentDealPopup->SetData(*currentDealData);
  currentDealPopup->SetVipLevel(vipLevel);
  shownProductId = currentDealData->Product.Id;
}

}  // namespace Pelzo::Casino
