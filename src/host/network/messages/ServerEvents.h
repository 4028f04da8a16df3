/*
 * Names further pushes in the namespace that PopupEvents.h also fills, and gathers some of them
 * into two groups at the end. The groups are built from the constants, so a changed spelling is
 * made once and reaches them too. As in the other header, no text contains a slash, and IsReply
 * therefore takes none of them for a reply.
 */
#pragma once

#include "host/network/messages/CommandGroup.h"

namespace Pelzo {

/// Pushes that become queued events, popups or actions of the host.
namespace ServerEvents {

inline constexpr std::string_view BatchedProductDelivery = "BatchedProductDelivery";
// Also listed in Dismissals below, with IdleError and NewClientVersionRequired. A further push
// that announces a closing socket needs a constant here and an entry there.
inline constexpr std::string_view ConcurrencyError = "ConcurrencyError";
inline constexpr std::string_view DeeplinkIntoLocation = "DeeplinkIntoLocation";
inline constexpr std::string_view EmailVerified = "EmailVerified";
inline constexpr std::string_view GameLoading = "GameLoading";
inline constexpr std::string_view GameUnlocked = "GameUnlocked";
inline constexpr std::string_view IdleError = "IdleError";
// Not to be mixed up with NewClientVersionAvailable in PopupEvents.h, which is no dismissal.
inline constexpr std::string_view NewClientVersionRequired = "NewClientVersionRequired";
// The text is also the tail of "VIPLevelUp", so only a comparison of the whole text tells the two
// apart.
inline constexpr std::string_view PlayerLevelUp = "LevelUp";
inline constexpr std::string_view ProgressiveJackpotHit = "ProgressiveJackpotHit";
inline constexpr std::string_view PurchaseCoins = "PurchaseCoins";
inline constexpr std::string_view PurchasePiggyBank = "PurchasePiggyBank";
inline constexpr std::string_view PurchaseTimedPromo = "PurchaseTimedPromo";
// This and the success below make up PurchaseVerdicts; the three Purchase pushes above are not in
// that group.
inline constexpr std::string_view PurchaseValidationFailure = "PurchaseValidationFailure";
inline constexpr std::string_view PurchaseValidationSuccess = "PurchaseValidationSuccess";
inline constexpr std::string_view SplashScreenEvent = "SplashScreenEvent";
inline constexpr std::string_view TournamentComplete = "TournamentComplete";
inline constexpr std::string_view TournamentInfo = "TournamentInfo";
inline constexpr std::string_view TriggerCrashoutPopup = "TriggerCrashoutPopup";
inline constexpr std::string_view TriggerDailyBonus = "TriggerDailyBonus";
inline constexpr std::string_view TriggerPromoBonusRushInfoPopup = "TriggerPromoBonusRushInfoPopup";
// The text ends without "Popup", unlike those of its neighbours.
inline constexpr std::string_view TriggerPromoGoodieBagRewardPopup = "TriggerPromoGoodieBagReward";
inline constexpr std::string_view TriggerPromoInviteFriendsProgressPopup = "TriggerPromoInviteFriendsProgressPopup";
inline constexpr std::string_view TriggerPromoSpinToWinAchievedPopup = "TriggerPromoSpinToWinAchievedPopup";
inline constexpr std::string_view TriggerPromoSpinToWinProgressPopup = "TriggerPromoSpinToWinProgressPopup";
inline constexpr std::string_view TriggerPromoSpinToWinRewardPopup = "TriggerPromoSpinToWinRewardPopup";
inline constexpr std::string_view VIPLevelUp = "VIPLevelUp";
inline constexpr std::string_view PreloadAssets = "PreloadAssets";

/// Each answers a receipt, which gets no reply.
inline constexpr std::array PurchaseVerdicts{PurchaseValidationSuccess, PurchaseValidationFailure};
/// After one of these the server is about to close the socket, and does not want the client back unasked.
inline constexpr std::array Dismissals{ConcurrencyError, IdleError, NewClientVersionRequired};

}  // namespace ServerEvents

}  // namespace Pelzo
