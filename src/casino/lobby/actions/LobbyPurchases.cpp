#include "casino/lobby/actions/LobbyPurchases.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/services/IPurchaseProxy.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {

LobbyPurchases::LobbyPurchases(Lobby& lobby) : lobby(lobby) {
  lobby.Dialogs.HiddenEvent += {this, &LobbyPurchases::DialogHiddenHandler};
  lobby.Logins.LoggedInEvent += {this, &LobbyPurchases::AcknowledgeDeliveries};
  lobby.Model.PlayerChangedEvent += {this, &LobbyPurchases::PlayerChangedHandler};
  lobby.Link.RestoredEvent += {this, &LobbyPurchases::LinkRestoredHandler};
}

void LobbyPurchases::RedeemGiftCard() { lobby.Dialogs.Show(DialogType::GiftCardPrompt); }

void LobbyPurchases::SuccessHandler(const INetworkData& message) {
  playerWaits = false;
  hasSucceeded = true;
  if (purchaseIdToExpireAfterPurchase == message.Text("data.productId")) {
    boughtDeal = std::exchange(purchaseIdToExpireAfterPurchase, std::nullopt);
  }
  lobby.Dialogs.Show(DialogType::PurchaseSuccess, true);
  // The rest of the offers to a player without coins.
  using namespace ClientEvents;
  for (const auto offer : {TriggerCoinStore, TriggerCrashOutPopup, TriggerCurrentDealPopup, TriggerGiftingPopup}) {
    lobby.Model.Events.RemoveEventsOfType(offer);
  }
  lobby.Acknowledge(message["passThrough"]);
}

void LobbyPurchases::FailureHandler(const INetworkData& message) {
  playerWaits = false;
  lobby.Dialogs.Show(DialogType::PurchaseFailure, true);
  lobby.Acknowledge(message["passThrough"]);
}

void LobbyPurchases::ReceiptRefusedHandler() {
  if (std::exchange(playerWaits, false)) lobby.Dialogs.Show(DialogType::PurchasePending);
}

void LobbyPurchases::DeliveryHandler(const INetworkData& message) {
  pendingDeliveries.push_back(message["passThrough"]);
  if (lobby.Model.LoggedIn()) AcknowledgeDeliveries();
}

void LobbyPurchases::HandleTransactionFailure(const std::string& error) {
  playerWaits = false;
  if (error == TransactionErrorType::USER_CANCELLED) {
    lobby.Dialogs.Hide(DialogType::PurchaseProcessing);
  } else if (error == TransactionErrorType::IAP_INIT_FAILED) {
    lobby.Dialogs.Show(DialogType::IapFailedToInit);
  } else {
    lobby.Dialogs.Show(DialogType::PurchaseFailure, true);
  }
}

void LobbyPurchases::ExecutePurchase(const std::string& id, const std::string& storeId, bool expireAfterPurchase) {
  const auto order = [=, this] {
    playerWaits = true;
    if (expireAfterPurchase) purchaseIdToExpireAfterPurchase = id;
    lobby.Host.PurchaseRequestEvent(id, storeId);
  };
  lobby.Dialogs.ShowThen(DialogType::PurchaseProcessing, {this, order});
}

void LobbyPurchases::PlayerChangedHandler() {
  purchaseIdToExpireAfterPurchase.reset();
  boughtDeal.reset();
}

// The loss had taken the place of the dialog, and not ended the purchase.
void LobbyPurchases::LinkRestoredHandler() {
  if (playerWaits) lobby.Dialogs.Show(DialogType::PurchaseProcessing);
}

void LobbyPurchases::AcknowledgeDeliveries() {
  for (const INetworkData& passThrough : std::exchange(pendingDeliveries, {})) lobby.Acknowledge(passThrough);
}

void LobbyPurchases::DialogHiddenHandler(DialogType type, std::optional<bool> closeMethod) {
  // The dialog that tells of the success may have given way to another before the player saw it.
  if (hasSucceeded && !lobby.Dialogs.IsUp(DialogType::PurchaseSuccess)) ClosePurchaseSurfaces();
  if (type == DialogType::PurchaseProcessing && closeMethod) playerWaits = false;
  if (type != DialogType::GiftCardPrompt || closeMethod != true) return;
  lobby.Dialogs.ShowThen(DialogType::PurchaseProcessing, {this, [this] { lobby.Host.FacebookRedeemGiftCardEvent(); }});
}

void LobbyPurchases::ClosePurchaseSurfaces() {
  hasSucceeded = false;
  using enum LobbyView;
  for (const LobbyView surface : {CoinStore, CrashOut, PiggyBank, JackpotWin}) lobby.Views.Hide(surface);

  const auto id = std::exchange(boughtDeal, std::nullopt);
  if (!id) return;
  DealBoughtEvent();
  const auto* deal = lobby.Views.Find<IDealPopup>(Deal);
  if (deal && deal->Id() == *id) lobby.Views.Hide(Deal);
}

}  // namespace Pelzo::Casino
