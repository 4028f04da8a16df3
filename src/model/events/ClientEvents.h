#pragma once

#include "model/events/IEventData.h"

namespace Pelzo::Casino {

/// The types of the events that the client makes itself.
namespace ClientEvents {

inline constexpr std::string_view TriggerAccountManagementScreen = "TriggerAccountManagementScreen";
inline constexpr std::string_view TriggerCoinStore = "TriggerCoinStorePopup";
inline constexpr std::string_view TriggerCrashOutPopup = "TriggerCrashOutPopup";
inline constexpr std::string_view TriggerCurrentDealPopup = "TriggerCurrentDealPopup";
inline constexpr std::string_view TriggerGiftingPopup = "TriggerGiftingPopup";
inline constexpr std::string_view TriggerPiggyBankPopup = "TriggerPiggyBankPopup";
inline constexpr std::string_view TriggerPushNotificationPopup = "TriggerPushNotificationPopup";
inline constexpr std::string_view TriggerVipRewardsPopup = "TriggerVipRewardsPopup";

inline constexpr std::string_view TriggerPromoInviteFriendsEndedPopup = "TriggerPromoInviteFriendsEndedPopup";
inline constexpr std::string_view TriggerPromoSpinToWinEndedPopup = "TriggerPromoSpinToWinEndedPopup";

}  // namespace ClientEvents

// The screens that the player or a popup asks for. Each goes ahead of every event of the server, and of every screen
// that was asked for earlier.

std::shared_ptr<IEventData> TriggerAccountManagementScreenEvent();
std::shared_ptr<IEventData> TriggerCoinStoreEvent();
std::shared_ptr<IEventData> TriggerCrashOutPopupEvent();
std::shared_ptr<IEventData> TriggerCurrentDealPopupEvent();
std::shared_ptr<IEventData> TriggerGiftingPopupEvent();
std::shared_ptr<IEventData> TriggerPiggyBankPopupEvent();
std::shared_ptr<IEventData> TriggerPushNotificationPopupEvent();
std::shared_ptr<IEventData> TriggerVipRewardsPopupEvent();

/// The coin store, but behind the popups for a new level, game or VIP tier.
std::shared_ptr<IEventData> TriggerCoinStoreAfterVIPPopupEvent();

/// The rules of tournaments, which are shown at once and never queued.
std::shared_ptr<IEventData> TournamentInfoEvent();

std::shared_ptr<IEventData> TriggerPromoInviteFriendsEndedPopupEvent();
/// It is a `TriggerPromoSpinToWinPopupEvent`. An id that is not "bundle/Template" is logged, and gives no popup.
std::shared_ptr<IEventData> TriggerPromoSpinToWinEndedPopupEvent(int winCount, const AssetId& endedId);

}  // namespace Pelzo::Casino
