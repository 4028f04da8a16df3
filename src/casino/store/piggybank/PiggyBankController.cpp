#include "casino/store/piggybank/PiggyBankController.h"

#include "host/network/messages/ServerUpdates.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

void PiggyBankController::UpdateData(const INetworkData& message) {
  if (message.Command() == ServerUpdates::PiggyBankData) piggyBankData.UpdateData(message["data"]);
}

void PiggyBankController::Show(bool autoClose) {
  if (piggyBankData.ExpiryTime != 0 && CountdownClock::SecondsUntil(piggyBankData.ExpiryTime) == 0) {
    piggyBankData.EndSale();
  }
  if (!currentPopup || popupLook != std::pair(piggyBankData.Asset, piggyBankData.Capped)) ReplacePopup();
  if (currentPopup) currentPopup->SetData(piggyBankData);
  SubComponentManager::Show(autoClose);
}

void PiggyBankController::ReplacePopup() {
  Discard(currentPopup);
  popupLook = {piggyBankData.Asset, piggyBankData.Capped};
  if (!piggyBankData.Asset.IsEmpty()) currentPopup = templates.Instantiate(piggyBankData.Asset, Owner());
  CurrentSubComponent = currentPopup.Get();
  if (currentPopup) currentPopup->PurchaseEvent += Relay(this, PurchasePiggyBankEvent);
}

}  // namespace Pelzo::Casino
