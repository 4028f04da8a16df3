#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/services/ExternalServicesManager.h"
#include "model/events/AccountEvents.h"
#include "model/events/ClientEvents.h"
#include "model/items/ItemTypes.h"
#include "model/utils/FacebookUtils.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino {
namespace {

template <class... Choice>
using ActionTable = std::map<std::string_view, void (*)(Lobby&, const Choice&...)>;

/// Says whether the type has a row.
template <class... Choice>
bool Act(const ActionTable<Choice...>& table, std::string_view type, Lobby& lobby, const Choice&... choice) {
  const auto row = table.find(type);
  if (row != table.end()) row->second(lobby, choice...);
  return row != table.end();
}

/// For a tile or a toast.
template <class Offer>
void BuyProduct(Lobby& lobby, const Offer& offer) {
  lobby.Purchases.MakePurchase(offer.Data.Text("product.id"), offer.Data.Text("product.storeId"));
}

void LaunchIfPlayable(Lobby& lobby, const BaseItemModel& item) {
  const auto* game = dynamic_cast<const SlotItemModel*>(&item);
  if (game && game->State == SlotItemModel::STATE_PLAYABLE) lobby.Games.LaunchGame(item.Id, LaunchProgress::OnTile);
}

void LaunchFirstOpenGame(Lobby& lobby, const BaseItemModel& item) {
  if (const auto game = item.Data["machines"][0].Try<std::string>()) {
    lobby.Games.LaunchGame(*game, LaunchProgress::OnTile);
  }
}

void OpenExternalLink(Lobby&, const BaseItemModel& item) {
  if (const auto url = item.Data.Try<std::string>("url")) LinkOpener::Instance().OpenFromServer(*url);
}

void CollectGift(Lobby& lobby, const ToastBaseModel& toast) { lobby.Send(CollectGiftRequest({toast.Data.Text("id")})); }

void CollectGiftAndGiveBack(Lobby& lobby, const ToastBaseModel& toast) {
  CollectGift(lobby, toast);
  if (!toast.CanGiftBack) return;
  ExternalServicesManager::Instance().GetFacebookProxy().SendGifts({toast.Data.Text("fromFbId")}, true);
}

void AskForPermission(Lobby& lobby, const char* permission) {
  lobby.Host.FacebookLoginWithPermissionsEvent({permission});
}

}  // namespace

void LobbyActions::CarouselItemSelectHandler(const BaseItemModel& item) {
  using namespace CarouselItemTypes;
  using Item = const BaseItemModel&;
  static const ActionTable<BaseItemModel> rows{
      {SLOT, LaunchIfPlayable},
      {PROGRESSIVE_SLOT, LaunchIfPlayable},
      {PROMO_SLOT_GAME, [](Lobby& l, Item i) { l.Games.LaunchGame(i.Id, LaunchProgress::OnTile); }},
      {PROMO_OPEN_TO_ALL, LaunchFirstOpenGame},
      {PROMO_BONUS_PURCHASE, BuyProduct},
      {PROMO_DISCOUNT_PURCHASE, BuyProduct},
      {PROMO_FREE_COINS_OFFER, [](Lobby& l, Item i) { l.Actions.FreeCoinsOfferHandler(i.Data.Text("url")); }},
      {PROMO_COIN_STORE, [](Lobby& l, Item) { l.Actions.ShowCoinStore(); }},
      {PROMO_PIGS_IN_SPACE, [](Lobby& l, Item) { l.Popups.Show(LobbyView::PiggyBank); }},
      {PROMO_INVITE, [](Lobby& l, Item) { l.Actions.ShowGifting(GiftingTab::InviteFriends); }},
      {PROMO_SOCIAL_LINKS, [](Lobby& l, Item) { l.Actions.ShowSettings(SettingsTab::Social); }},
      {PROMO_BONUS_RUSH, [](Lobby& l, Item) { l.Actions.ShowPromotion(LobbyView::PromoBonusRush); }},
      {PROMO_GOODIE_BAG, [](Lobby& l, Item) { l.Actions.ShowPromotion(LobbyView::PromoGoodieBag); }},
      {PROMO_XP_KAPOW_BONANZA, [](Lobby& l, Item) { l.Actions.ShowPromotion(LobbyView::PromoXPKapowBonanza); }},
      {PROMO_SPIN_TO_WIN, [](Lobby& l, Item) { l.Actions.CheckPromoSpinToWinState(); }},
      {PROMO_EXTERNAL_LINK, OpenExternalLink},
  };
  Act(rows, item.Type, lobby, item);
}

void LobbyActions::OnboardingCTAClickHandler(const std::string& featureType) {
  using Feature = TriggerOnboardingPopupEvent::FeatureTypes;
  static const ActionTable<> rows{
      {Feature::AddEmail, [](Lobby& l) { l.Logins.OpenAccountScreen(AccountScreen::AddEmail); }},
      {Feature::AddFacebook, [](Lobby& l) { l.Logins.ExecuteFacebookLogin(); }},
      {Feature::AddFacebookEmail, [](Lobby& l) { AskForPermission(l, FacebookPermissions::Email); }},
      {Feature::AddFriendsPermission, [](Lobby& l) { AskForPermission(l, FacebookPermissions::UserFriends); }},
      {Feature::CasinoHost, [](Lobby& l) { l.Queue.Add(TriggerVipRewardsPopupEvent()); }},
      {Feature::CoinburstTournaments, [](Lobby&) {}},
      {Feature::FacebookLike, [](Lobby& l) { l.Runner.Run(FacebookUtils::Instance().OpenFanPage()); }},
      {Feature::MaxBetKapow, [](Lobby&) {}},
      {Feature::PiggyBankBreak, [](Lobby& l) { l.Queue.Add(TriggerPiggyBankPopupEvent()); }},
      {Feature::PushNotificationsIncentive,
       [](Lobby&) { ExternalServicesManager::Instance().PushNotificationsInit(); }},
      {Feature::VIPBenefits, [](Lobby& l) { l.Queue.Add(TriggerVipRewardsPopupEvent()); }},
  };
  if (Act(rows, featureType, lobby)) lobby.Views.Hide(LobbyView::Onboarding);
}

void LobbyActions::ToastClickHandler(const ToastBaseModel& toast) {
  using Toast = const ToastBaseModel&;
  static const ActionTable<ToastBaseModel> rows{
      {ToastTypes::PiggyBankCapped, BuyProduct},
      {ToastTypes::GiftReceived, CollectGiftAndGiveBack},
      {ToastTypes::InviteRewardReceived, CollectGift},
      {ToastTypes::HelpRequestReceived, [](Lobby& l, Toast t) { l.Send(SendHelpRequest({t.Data.Text("id")}, false)); }},
  };
  Act(rows, toast.Type, lobby, toast);
}

void LobbyActions::BannerClickHandler(const BannerModel& banner) {
  if (banner.Type == BannerTypes::DEFAULT) ShowCoinStore();
  if (banner.Type == BannerTypes::FACEBOOK_CONNECT) lobby.Logins.ExecuteFacebookLogin();
}

}  // namespace Pelzo::Casino
