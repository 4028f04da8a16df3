/*
 * Gives compile-time names to the texts by which popup pushes are told apart. The constants join
 * the same ServerEvents namespace that ServerEvents.h fills, so a name may be defined in only one
 * of the two headers. None of the texts contains a slash, which is what makes
 * ServerCommands::IsReply return false for them; a new one must keep to that.
 */
#pragma once

#include <string_view>

namespace Pelzo {

/// Pushes that only bring up a popup. They stand apart from what more waits for, so that a new one rebuilds little.
namespace ServerEvents {

// The text has "Merge" where the name has "Merged". Comparison is exact, so a text cannot be
// derived from its name.
inline constexpr std::string_view AccountMergedReward = "AccountMergeReward";
inline constexpr std::string_view BigWin = "BigWinEvent";
inline constexpr std::string_view FreeCoinsOffer = "FreeCoinsOffer";
inline constexpr std::string_view NewClientVersionAvailable = "NewClientVersionAvailable";
inline constexpr std::string_view PromoLinkClaimed = "PromoLinkClaimed";
inline constexpr std::string_view PromoLinkError = "PromoLinkError";
inline constexpr std::string_view PromoLinkExpired = "PromoLinkExpired";
// The other pushes whose names begin with Purchase are in ServerEvents.h.
inline constexpr std::string_view PurchaseHourlyBonus = "PurchaseHourlyBonus";
inline constexpr std::string_view PushNotificationsEnableInstructions = "PushNotificationsEnableInstructions";
inline constexpr std::string_view TriggerBonusGameSharePopup = "TriggerBonusGameSharePopup";
inline constexpr std::string_view TriggerDealPopup = "TriggerDealPopup";
// The text shares nothing with the name, so search for both when tracing this push. The path of
// PrivacyTermsAccepted ends in the same letters, but in lower case, and the two do not compare
// equal.
inline constexpr std::string_view TriggerPrivacyPopup = "GDRP";
inline constexpr std::string_view TriggerMarketingPopup = "TriggerMarketingPopup";
inline constexpr std::string_view TriggerOnboardingPopup = "TriggerOnboardingPopup";
inline constexpr std::string_view TriggerProgressiveBetSelectorPopup = "TriggerProgressiveBetSelectorPopup";
// This text lacks the "Popup" of its name, while the next one has it.
inline constexpr std::string_view TriggerPromoGoodieBagActivatePopup = "TriggerPromoGoodieBagActivate";
inline constexpr std::string_view TriggerPromoGoodieBagInfoPopup = "TriggerPromoGoodieBagInfoPopup";
inline constexpr std::string_view TriggerPromoInviteFriendsRewardPopup = "TriggerPromoInviteFriendsRewardPopup";
inline constexpr std::string_view TriggerPromoXPKapowBonanzaPopup = "TriggerPromoXPKapowBonanzaPopup";
inline constexpr std::string_view TriggerPromoPigsInSpaceInfoPopup = "TriggerPromoPigsInSpaceInfoPopup";
inline constexpr std::string_view TriggerRateUsPopup = "TriggerRateUsPopup";
inline constexpr std::string_view TriggerSalePopup = "TriggerSalePopup";
inline constexpr std::string_view WelcomeBonusPromo = "WelcomeBonusPromo";
inline constexpr std::string_view TriggerStickerCardPopup = "TriggerStickerCardPopup";
inline constexpr std::string_view TriggerPromoBOGOInfoPopup = "TriggerPromoBOGOInfoPopup";
inline constexpr std::string_view TriggerPromoBOGORewardPopup = "TriggerPromoBOGORewardPopup";
inline constexpr std::string_view TriggerPromoBOGOPurchasePopup = "TriggerPromoBOGOPurchasePopup";
// Neither this name nor WelcomeBonusPromo begins with Trigger, so that prefix is no test for a
// popup push.
inline constexpr std::string_view PopupOpenToAllPromo = "PopupOpenToAllPromo";

}  // namespace ServerEvents

}  // namespace Pelzo
