/*
 * Maps the command of a push to the event that it becomes. One constant table holds, for each
 * type, its priority, scenes, merge rule and value sources, the class to create and an optional
 * filter. CreateEventData finds the row, makes the event with the row's kind and parses the data
 * into it; IsWorthShowing finds the same row and runs its filter. The queue calls them in that
 * order, and between the two it tries to merge the push into a queued event.
 */
#include "model/events/ServerEventTable.h"

#include "host/content/AvailableGames.h"
#include "host/network/messages/PopupEvents.h"
#include "host/network/messages/ServerEvents.h"
#include "model/events/AccountEvents.h"
#include "model/events/GameEvents.h"
#include "model/events/OfferEvents.h"
#include "model/events/PromoEvents.h"
#include "model/player/PlayerModel.h"

namespace Pelzo::Casino {
namespace {

using namespace ServerEvents;
using enum ShowIn;
using enum Merge;

// The value is read from each push that is parsed. Under AddCoins the key also names what is
// added: two PurchaseCoins pushes with "delivered.coins" of 1000 and 500 leave one event of 1500.
constexpr ValueSource Key(std::string_view key) { return {.key = key}; }
// For pushes that may leave the key out when they update a queued event. If a
// TriggerPromoBOGORewardPopup of 300 coins is followed by one without "coins", the event still
// holds 300.
constexpr ValueSource KeyIfPresent(std::string_view key) { return {.key = key, .keptWhenMissing = true}; }
constexpr ValueSource Fixed(std::string_view assetId) { return {.fixed = assetId}; }

constexpr ValueSource None;
// Equal in value to None: both have neither key nor text, so ParseData skips them. The separate
// name tells the reader of a row that ReadFields of its class sets the value.
constexpr ValueSource ByClass;
constexpr ValueSource FromPush = Key("assetId");
constexpr ValueSource FromPushIfPresent = KeyIfPresent("assetId");
constexpr ValueSource CoinFlourish = Fixed("casino_elements_1/PurchaseAnimation_CoinFlourish");

bool NamesSupportedGame(const INetworkData& data, const PlayerModel*) {
  return AvailableGames::IsSupported(data.Text("machineId"));
}

bool OpensSupportedGame(const INetworkData& data, const PlayerModel*) {
  const INetworkData first = data["machines"][0];
  // A push that names no machine passes. Otherwise the first machine decides, and the rest of the
  // list is not looked at.
  return !first || AvailableGames::IsSupported(first.Text());
}

// A suppressed jackpot never enters the queue, so its coins are not part of
// TotalCoinsFromQueuedEvents either.
bool IsNotSuppressed(const INetworkData& data, const PlayerModel*) { return !data.Bool("suppressPopup"); }

// The player is null before the login, so the pointer is tested first and nothing can be shared by
// then.
bool PlayerCanShare(const INetworkData&, const PlayerModel* player) { return player && player->FacebookConnected; }

template <class Class>
std::shared_ptr<IEventData> As(const EventKind& kind) {
  // The event gets its own copy of the kind, which its Type(), Priority() and merging rely on from
  // then on.
  return std::make_shared<Class>(kind);
}

struct Row {
  // The place of an event in the queue follows from the priority in here, not from where its row
  // stands in the table. Rows that share a number, such as the three purchases at 5, are ordered
  // by the queue's sort.
  EventKind kind;
  // A row that names no class makes a plain IEventData, which reads its popup and coins and no
  // further fields.
  std::shared_ptr<IEventData> (*make)(const EventKind&) = As<IEventData>;
  // Null lets each push through. UpdateEventQueue asks the filter just for a push that no queued
  // event has absorbed, and by then the data has been parsed. A filter therefore cannot spare a
  // class from data that it is unable to read.
  bool (*filter)(const INetworkData& data, const PlayerModel* player) = nullptr;
};

// In the order in which they show: {type, priority, scenes, merge, popup, coins}, class, filter.
constexpr Row Rows[] = {
    {{NewClientVersionRequired, -2, Both, Keep}, As<NewClientVersionRequiredEvent>},
    {{TriggerPrivacyPopup, -1, Both, Reparse, Fixed("casino_elements_3/Popup_GDPR")}, As<TriggerPrivacyPopupEvent>},
    {{TriggerDailyBonus, 0, Lobby, Keep}},
    {{EmailVerified, 1, Both, Keep, Fixed("casino_mobile/Popup_Reward_EmailVerification"), Key("coinReward")},
     As<EmailVerifiedEvent>},
    {{AccountMergedReward, 2, Lobby, Reparse, Fixed("casino_elements_3/Popup_Reward_FacebookAccountMerged"),
      Key("coins")}},
    {{BigWin, 4, Game, Reparse, ByClass}, As<BigWinEvent>},
    {{ProgressiveJackpotHit, 4, Game, New, FromPush, ByClass}, As<ProgressiveJackpotHitEvent>, IsNotSuppressed},
    {{PurchaseCoins, 5, Both, AddCoins, CoinFlourish, Key("delivered.coins")}},
    {{PurchaseHourlyBonus, 5, Both, AddCoins, CoinFlourish, Key("delivered.coins")}},
    {{PurchasePiggyBank, 5, Both, AddCoins, CoinFlourish, Key("delivered.coins")}},
    {{TriggerStickerCardPopup, 6, Both, New, FromPush, Key("coins")}, As<TriggerStickerCardPopupEvent>},
    {{TriggerPromoGoodieBagActivatePopup, 7, Both, Reparse, FromPush}, As<TriggerPromoGoodieBagActivatePopupEvent>},
    {{WelcomeBonusPromo, 9, Lobby, New, FromPush, Key("coins")}, As<WelcomeOfferEvent>},
    {{PromoLinkExpired, 11, Both, Keep}},
    {{TriggerSalePopup, 11, Lobby, Reparse, FromPush}, As<TriggerSaleEvent>},
    {{FreeCoinsOffer, 12, Lobby, New}, As<FreeCoinsOfferEvent>},
    {{TriggerDealPopup, 12, Lobby, Reparse, FromPushIfPresent}, As<TriggerDealEvent>},
    {{TriggerMarketingPopup, 12, Both, New, FromPush}, As<TriggerMarketingPopupEvent>},
    {{TriggerPromoBOGOInfoPopup, 12, Both, Reparse, FromPush}},
    {{TriggerPromoBOGOPurchasePopup, 12, Both, Reparse, FromPush}, As<TriggerBOGOCongratsPopupEvent>},
    {{TriggerPromoBOGORewardPopup, 12, Both, Reparse, FromPush, KeyIfPresent("coins")}},
    {{TriggerBonusGameSharePopup, 14, Game, Reparse, FromPushIfPresent}, As<ShareableEventData>, PlayerCanShare},
    {{TriggerPromoBonusRushInfoPopup, 16, Both, Reparse, FromPush}, As<TimedPromoEvent>},
    {{TriggerPromoPigsInSpaceInfoPopup, 16, Both, Reparse, FromPush}, As<TriggerPromoPigsInSpaceInfoPopupEvent>},
    {{TriggerPromoGoodieBagRewardPopup, 17, Both, Reparse, FromPush, Key("coinReward")}},
    {{TriggerPromoSpinToWinAchievedPopup, 17, Both, Reparse, FromPush}, As<TriggerPromoSpinToWinPopupEvent>},
    {{TriggerPromoGoodieBagInfoPopup, 18, Both, Reparse, FromPush}, As<TriggerPromoGoodieBagInfoPopupEvent>},
    {{TriggerPromoSpinToWinRewardPopup, 18, Both, Reparse, FromPush, Key("spinReward")},
     As<TriggerPromoSpinToWinRewardPopupEvent>},
    {{TriggerPromoSpinToWinProgressPopup, 19, Both, Reparse, FromPush}, As<TriggerPromoSpinToWinProgressPopupEvent>},
    {{TriggerPromoInviteFriendsProgressPopup, 20, Both, Reparse, FromPush}, As<TimedPromoEvent>},
    {{TriggerPromoInviteFriendsRewardPopup, 21, Both, Reparse, FromPush, Key("inviteReward")}},
    {{TriggerPromoXPKapowBonanzaPopup, 21, Both, Reparse, FromPush}, As<TimedPromoEvent>},
    {{PlayerLevelUp, 23, Game, Reparse, None, Key("totalCoinRewards")}, As<PlayerLevelUpEvent>},
    {{GameUnlocked, 24, Both, New, ByClass}, As<SlotUnlockedEvent>, NamesSupportedGame},
    {{VIPLevelUp, 25, Both, Reparse}, As<VIPLevelUpEvent>},
    {{TriggerOnboardingPopup, 29, Both, Keep, ByClass}, As<TriggerOnboardingPopupEvent>},
    {{TournamentComplete, 30, Both, New, ByClass, Key("playerResult.reward")}, As<TournamentCompleteEvent>},
    {{PushNotificationsEnableInstructions, 36, Lobby, Keep}},
    {{TriggerRateUsPopup, 40, Both, Keep}},
    {{PopupOpenToAllPromo, 999, Lobby, Keep, FromPush}, As<OpenToPublicEvent>, OpensSupportedGame},
    {{DeeplinkIntoLocation, 1000, Lobby, Reparse}, As<DeepLinkIntoLocationEvent>},
    {{TriggerProgressiveBetSelectorPopup, 1100, Game, Reparse, FromPush}, As<TriggerProgressiveBetSelectorPopupEvent>},
    {{NewClientVersionAvailable, 2000, Both, Keep}},
};

const Row* FindRow(std::string_view command) {
  // These two make the events of other commands. As no queued event has their type, they never merge.
  if (command == PromoLinkError) command = PromoLinkExpired;
  // The event takes its kind from the row found, so one made from PromoLinkClaimed reports
  // WelcomeBonusPromo as its Type(). Whoever looks for it in the queue must ask for that type.
  if (command == PromoLinkClaimed) command = WelcomeBonusPromo;

  const Row* found = std::ranges::find(Rows, command, [](const Row& row) { return row.kind.type; });
  // The end of the table becomes null, which both callers test before they use the row.
  return found != std::end(Rows) ? found : nullptr;
}

}  // namespace

std::shared_ptr<IEventData> CreateEventData(std::string_view command, const INetworkData& data) {
  const Row* row = FindRow(command);
  // Null stands for a command without a row. A number that cannot be read is a different case and
  // leaves through an exception from ParseData.
  if (!row) return nullptr;
  std::shared_ptr<IEventData> event = row->make(row->kind);
  // The event is complete but for its id and its callback, which UpdateEventQueue adds once it has
  // decided to queue it.
  event->ParseData(data);
  return event;
}

bool IsWorthShowing(std::string_view command, const INetworkData& data, const PlayerModel* player) {
  const Row* row = FindRow(command);
  // False for an unknown command, the same case in which CreateEventData returns null. The queue
  // depends on this agreement, as it uses the event without a further test when the answer is
  // true.
  return row && (!row->filter || row->filter(data, player));
}

}  // namespace Pelzo::Casino
