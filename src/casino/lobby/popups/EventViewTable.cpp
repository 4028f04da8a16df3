/*
 * Decides what the lobby does with an event, by looking up the event's type in a table of
 * functions. `PresentEvent` is the way in; it finds the row and calls its step with the lobby and
 * the event. Plain steps open a view, hand the event to the queue together with a view, or show a
 * dialog. The others first check or complete the event, or tell another part of the lobby. Nothing
 * is kept between calls but the table itself.
 */
#include "casino/lobby/popups/EventViewTable.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/content/AvailableGames.h"
#include "host/network/messages/PopupEvents.h"
#include "host/network/messages/ServerEvents.h"
#include "host/services/ExternalServicesManager.h"
#include "model/events/AccountEvents.h"
#include "model/events/ClientEvents.h"
#include "model/events/GameEvents.h"
#include "model/items/ItemTypes.h"

namespace Pelzo::Casino {
namespace {

using Step = void (*)(Lobby&, const IEventData&);

/// For the screens that the client asks for itself, which have no data and are not reported as opened automatically.
template <LobbyView View>
void ShowDirectly(Lobby& lobby, const IEventData&) {
  // The view is a template argument, so each instance is an ordinary function that fits `Step` and
  // can stand in a row without a capture.
  lobby.Popups.Show(View);
}

template <LobbyView View>
void Process(Lobby& lobby, const IEventData& event) {
  // The event goes along with the view, so one view can serve several types. All three purchase
  // events, for example, share `PurchaseAnimation`.
  lobby.Queue.ProcessAndShowComponent(event, View);
}

template <DialogType Type>
void ShowDialog(Lobby& lobby, const IEventData&) {
  lobby.Dialogs.Show(Type);
}

void FollowDeepLink(Lobby& lobby, const IEventData& event) {
  // The cast relies on the table: this step stands only in the row for `DeeplinkIntoLocation`. The
  // same holds for the other steps that call `As`, so a step moved to another row needs an event
  // of the matching class.
  const auto& link = event.As<DeepLinkIntoLocationEvent>();
  if (link.DeepLinkLocation == DeepLinkIntoLocationEvent::Location::OpenCoinStore) {
    lobby.Popups.Show(LobbyView::CoinStore);
  } else if (AvailableGames::IsSupported(link.ContentId)) {
    // `LaunchGame` returns at once outside the lobby scene or during another launch, so a link
    // followed then has no effect. An id that is not supported is dropped without a message.
    lobby.Games.LaunchGame(link.ContentId, LaunchProgress::Spinner);
  }
}

void ShowUnlockedGame(Lobby& lobby, const IEventData& event) {
  // An unlock of a machine that is still marked as coming soon shows nothing.
  if (event.As<SlotUnlockedEvent>().MachineType != CarouselItemTypes::COMING_SOON) {
    Process<LobbyView::SlotUnlocks>(lobby, event);
  }
}

void ShowLevelUp(Lobby& lobby, const IEventData& event) {
  // Works on a copy, as the event is const. If it brings no VIP level, the player's own is filled
  // in: with 3 in the model, the view gets 3. An event that has a level keeps it, and without a
  // player the gap stays.
  auto levelUp = event.As<PlayerLevelUpEvent>();
  if (!levelUp.VipLevel && lobby.Model.Player()) levelUp.VipLevel = lobby.Model.Player()->VipLevel;
  Process<LobbyView::PlayerLevelUp>(lobby, levelUp);
}

void ShowDailyBonus(Lobby& lobby, const IEventData& event) {
  lobby.Music.audioLobbyMusic.FadeOut();
  Process<LobbyView::DailyBonus>(lobby, event);
}

void ShowDeal(Lobby& lobby, const IEventData& event) {
  lobby.Actions.PrepareDeal();
  Process<LobbyView::Deal>(lobby, event);
}

void ShowOnboarding(Lobby& lobby, const IEventData& event) {
  using Onboarding = TriggerOnboardingPopupEvent;
  // Only the push incentive depends on the permission. Other onboarding features go on to the view
  // even when notifications are already allowed.
  const bool asksForPush = event.As<Onboarding>().Feature == Onboarding::FeatureTypes::PushNotificationsIncentive;
  if (asksForPush && ExternalServicesManager::Instance().PushNotificationsAllowed()) return;
  Process<LobbyView::Onboarding>(lobby, event);
}

void EndInvitePromotion(Lobby& lobby, const IEventData&) {
  // Tells the listeners and opens no view, unlike the end of the spin-to-win promotion below.
  lobby.Actions.PromotionEndedEvent(ExpiringPromoTypes::InviteFriends);
}

void EndSpinToWinPromotion(Lobby& lobby, const IEventData& event) {
  lobby.Actions.PromotionEndedEvent(ExpiringPromoTypes::SpinToWin);
  Process<LobbyView::PromoSpinToWin>(lobby, event);
}

// The client's own request passes no event on, whereas `ShowDeal` above hands the server's event
// to the view.
void ShowCurrentDeal(Lobby& lobby, const IEventData&) { lobby.Actions.ShowDeal(); }

/// A type without a row, such as "FreeCoinsOffer", is dropped.
Step StepFor(std::string_view type) {
  using enum LobbyView;
  namespace Client = ClientEvents;
  namespace Server = ServerEvents;
  // Built on the first call and kept from then on. The keys are views, so the text behind each
  // must live as long as the program. In a row, `Server::BigWin` is the event type and the bare
  // `BigWin` is the view, brought in by `using enum`. Two rows with the same key would not be
  // reported; just one would remain.
  static const std::map<std::string_view, Step> rows{
      {Client::TriggerAccountManagementScreen, ShowDirectly<AccountManagement>},
      {Client::TriggerCoinStore, ShowDirectly<CoinStore>},
      {Client::TriggerCrashOutPopup, ShowDirectly<CrashOut>},
      {Client::TriggerCurrentDealPopup, ShowCurrentDeal},
      {Client::TriggerGiftingPopup, ShowDirectly<Gifting>},
      {Client::TriggerPiggyBankPopup, ShowDirectly<PiggyBank>},
      {Client::TriggerPushNotificationPopup, ShowDirectly<PushNotificationsEnable>},
      {Client::TriggerVipRewardsPopup, ShowDirectly<VipRewards>},
      {Client::TriggerPromoInviteFriendsEndedPopup, EndInvitePromotion},
      {Client::TriggerPromoSpinToWinEndedPopup, EndSpinToWinPromotion},

      {Server::AccountMergedReward, Process<Rewards>},
      {Server::BigWin, Process<BigWin>},
      {Server::DeeplinkIntoLocation, FollowDeepLink},
      {Server::EmailVerified, Process<Rewards>},
      {Server::GameUnlocked, ShowUnlockedGame},
      {Server::NewClientVersionAvailable, Process<AppUpdateAvailable>},
      {Server::NewClientVersionRequired, Process<AppUpdateRequired>},
      {Server::PlayerLevelUp, ShowLevelUp},
      {Server::PopupOpenToAllPromo, Process<OpenToPublic>},
      {Server::ProgressiveJackpotHit, Process<JackpotWin>},
      {Server::PromoLinkClaimed, ShowDialog<DialogType::PromoLinkClaimed>},
      {Server::PromoLinkExpired, ShowDialog<DialogType::PromoLinkExpired>},
      {Server::PurchaseCoins, Process<PurchaseAnimation>},
      {Server::PurchaseHourlyBonus, Process<PurchaseAnimation>},
      {Server::PurchasePiggyBank, Process<PurchaseAnimation>},
      {Server::PushNotificationsEnableInstructions, Process<PushNotificationsEnable>},
      {Server::TournamentComplete, Process<Tournament>},
      {Server::TriggerBonusGameSharePopup, Process<BonusGameShare>},
      {Server::TriggerDailyBonus, ShowDailyBonus},
      {Server::TriggerDealPopup, ShowDeal},
      {Server::TriggerMarketingPopup, Process<Marketing>},
      {Server::TriggerOnboardingPopup, ShowOnboarding},
      {Server::TriggerPrivacyPopup, Process<Privacy>},
      {Server::TriggerProgressiveBetSelectorPopup, Process<ProgressiveBetSelector>},
      {Server::TriggerPromoBOGOInfoPopup, Process<BogoPromo>},
      {Server::TriggerPromoBOGOPurchasePopup, Process<BogoPromo>},
      {Server::TriggerPromoBOGORewardPopup, Process<BogoPromo>},
      {Server::TriggerPromoBonusRushInfoPopup, Process<PromoBonusRush>},
      {Server::TriggerPromoGoodieBagActivatePopup, Process<PromoGoodieBag>},
      {Server::TriggerPromoGoodieBagInfoPopup, Process<PromoGoodieBag>},
      {Server::TriggerPromoGoodieBagRewardPopup, Process<PromoGoodieBag>},
      {Server::TriggerPromoInviteFriendsProgressPopup, Process<PromoInviteFriends>},
      {Server::TriggerPromoInviteFriendsRewardPopup, Process<PromoInviteFriends>},
      {Server::TriggerPromoPigsInSpaceInfoPopup, Process<PromoPigsInSpace>},
      {Server::TriggerPromoSpinToWinAchievedPopup, Process<PromoSpinToWin>},
      {Server::TriggerPromoSpinToWinProgressPopup, Process<PromoSpinToWin>},
      {Server::TriggerPromoSpinToWinRewardPopup, Process<PromoSpinToWin>},
      {Server::TriggerPromoXPKapowBonanzaPopup, Process<PromoXPKapowBonanza>},
      {Server::TriggerRateUsPopup, Process<Rating>},
      {Server::TriggerSalePopup, Process<Sales>},
      {Server::TriggerStickerCardPopup, Process<PromoStickerCard>},
      {Server::VIPLevelUp, Process<VipStatusUpgrade>},
      {Server::WelcomeBonusPromo, Process<WelcomeOffers>},
  };
  const auto found = rows.find(type);
  return found == rows.end() ? nullptr : found->second;
}

}  // namespace

void PresentEvent(Lobby& lobby, const IEventData& event) {
  // A null step means that the type has no row. The caller is not told, so a new event type shows
  // nothing until it is given one.
  if (const Step step = StepFor(event.Type())) step(lobby, event);
}

}  // namespace Pelzo::Casino
