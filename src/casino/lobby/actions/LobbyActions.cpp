#include "casino/lobby/actions/LobbyActions.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerEvents.h"
#include "host/services/ExternalServicesManager.h"
#include "host/settings/AppSettings.h"
#include "model/events/ClientEvents.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

void LobbyActions::ShowCoinStore() { lobby.Popups.Show(LobbyView::CoinStore); }

void LobbyActions::ShowDeal() {
  PrepareDeal();
  lobby.Popups.Show(LobbyView::Deal);
}

void LobbyActions::ShowGifting(GiftingTab tab) {
  PrepareGifting(tab);
  lobby.Popups.Show(LobbyView::Gifting);
}

void LobbyActions::ShowSettings(SettingsTab tab) {
  if (auto* settings = lobby.Views.Find<ISettingsPopup>(LobbyView::Settings)) settings->SetTabState(tab);
  lobby.Popups.Show(LobbyView::Settings);
}

void LobbyActions::ShowPromotion(LobbyView host) {
  if (auto* promotion = lobby.Views.Find<IPromotionHost>(host)) promotion->CreateInfoPopup();
  lobby.Popups.Show(host);
}

void LobbyActions::CheckPromoSpinToWinState() {
  const auto promotion = CasinoModel::GetPromoSpinToWinModel();
  if (promotion && promotion->CheckPromoExpiration()) return SpinToWinTimeExpiredHandler();
  ShowPromotion(LobbyView::PromoSpinToWin);
}

// Its time may have run out since the last message.
void LobbyActions::CheckPromoInviteFriendState() {
  const auto promotion = CasinoModel::GetPromoInviteFriendsModel();
  if (!promotion || !promotion->CheckPromoExpiration()) return;
  promotion->End();
  PromotionEndedEvent(ExpiringPromoTypes::InviteFriends);
}

// When the model has ended the promotion already, the host has nothing to show and reports hidden.
void LobbyActions::SpinToWinTimeExpiredHandler() {
  if (const auto promotion = CasinoModel::GetPromoSpinToWinModel()) {
    const auto ended = promotion->GeneratePromoEndedEvent();
    if (auto* host = lobby.Views.Find<IEventComponent>(LobbyView::PromoSpinToWin)) host->SetData(*ended);
  }
  PromotionEndedEvent(ExpiringPromoTypes::SpinToWin);
  lobby.Popups.Show(LobbyView::PromoSpinToWin);
}

void LobbyActions::SpinToWinCompletedHandler() {
  if (const auto promotion = CasinoModel::GetPromoSpinToWinModel()) promotion->End();
  PromotionEndedEvent(ExpiringPromoTypes::SpinToWin);
}

void LobbyActions::QueueInPlaceOf(LobbyView view, std::shared_ptr<IEventData> event) {
  lobby.Queue.Add(std::move(event));
  lobby.Views.Hide(view);
  // A view that was not up sets nothing going.
  lobby.Queue.ExecuteEventQueue();
}

void LobbyActions::QueueGifting(GiftingTab tab) {
  PrepareGifting(tab);
  lobby.Queue.Add(TriggerGiftingPopupEvent());
}

// The button still takes taps while its popup hides.
void LobbyActions::OfferCoinsInPlaceOf(LobbyView view, bool hasDeal) {
  const IVisualComponent* popup = lobby.Views.Find(view);
  if (!popup || !popup->ShownOrShowing()) return;
  QueueInPlaceOf(view, hasDeal && IsDealAvailable() ? TriggerCurrentDealPopupEvent() : TriggerCoinStoreEvent());
}

void LobbyActions::DealDismissedHandler() {
  if (!lobby.Model.Events.EventsQueued()) lobby.Queue.Add(TriggerCoinStoreEvent());
}

void LobbyActions::CoinStoreClosedHandler() {
  if (!lobby.Spins.IsOutOfCoins() || lobby.Model.Events.CheckEventQueueForType(ServerEvents::PurchaseCoins)) return;
  lobby.Queue.Add(TriggerGiftingPopupEvent());
}

void LobbyActions::CollectDailyBonus() {
  lobby.Model.Events.RemoveEventsOfType(ServerEvents::TriggerDailyBonus);
  lobby.Send(DailyBonusCollectRequest(lobby.Model.Player() && lobby.Model.Player()->FacebookConnected));
}

void LobbyActions::FreeCoinsOfferHandler(const std::string& productId) {
  ExternalServicesManager::Instance().GetFacebookProxy().ShowCreditCardPromotionDialog(productId);
}

void LobbyActions::ShareGame() {
  ExternalServicesManager::Instance().GetShareProxy().ShareContent(AppSettings::Instance().FanPageUrl);
}

bool LobbyActions::IsDealAvailable() const {
  const auto* deal = lobby.Views.Find<IDealPopup>(LobbyView::Deal);
  return deal && deal->DealAvailable();
}

void LobbyActions::PrepareDeal() {
  auto* deal = lobby.Views.Find<IDealPopup>(LobbyView::Deal);
  if (deal && lobby.Model.Player()) deal->SetVipLevel(lobby.Model.Player()->VipLevel);
}

void LobbyActions::PrepareGifting(GiftingTab tab) {
  CheckPromoInviteFriendState();
  if (auto* gifting = lobby.Views.Find<IGiftingPopup>(LobbyView::Gifting)) gifting->SetTabState(tab);
}

}  // namespace Pelzo::Casino
