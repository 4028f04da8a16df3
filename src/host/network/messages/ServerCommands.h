#pragma once

#include <algorithm>
#include <array>
#include <string_view>

// Every "command" of the game server's protocol. Where a text differs from its name, the text is the server's spelling.

namespace Pelzo {

/// What the client sends. A reply bears the command of its request.
namespace ServerCommands {

inline constexpr std::string_view AddEmail = "account/add/email";
inline constexpr std::string_view CheckEmail = "account/check/email";
inline constexpr std::string_view ForgotPassword = "account/reset/password";
inline constexpr std::string_view LoginAuto = "account/login/auto";
inline constexpr std::string_view LoginEmail = "account/login/email";
inline constexpr std::string_view LoginFacebook = "account/login/facebook";
inline constexpr std::string_view LoginGuest = "account/login/guest";
inline constexpr std::string_view PrivacyTermsAccepted = "account/accept/gdrp";
inline constexpr std::string_view ResendVerificationEmail = "account/verify/email";
inline constexpr std::string_view UpdateEmail = "account/change/email";
inline constexpr std::string_view UpdatePassword = "account/change/password";
inline constexpr std::string_view UpdateSettings = "account/settings/update";
inline constexpr std::string_view GetMachineInfo = "machine/info";
inline constexpr std::string_view GetSpinResult = "machine/spin";
inline constexpr std::string_view ReturnToLobby = "machine/exit";
inline constexpr std::string_view GetInventory = "store/inventory";
inline constexpr std::string_view ValidateReceipt = "ecommerce/validate/receipt";
inline constexpr std::string_view AskForHelp = "gift/ask";
inline constexpr std::string_view CollectGifts = "gift/collect";
inline constexpr std::string_view SendGifts = "gift/send";
inline constexpr std::string_view SendHelp = "gift/response";
inline constexpr std::string_view SendInvite = "invite/send";
inline constexpr std::string_view BonusGames = "minigame/play";
inline constexpr std::string_view HourlyBonusCollect = "minigame/play/HourlyBonusMinigame";
inline constexpr std::string_view DailyBonusCollect = "minigame/play/DailyBonusMinigame";
inline constexpr std::string_view PromoGoodieBagCollect = "account/goodie/reward";
inline constexpr std::string_view AcknowledgeEvent = "event/acknowledge";
inline constexpr std::string_view AuthenticateUser = "account/authenticate";
inline constexpr std::string_view Ping = "application/ping";
inline constexpr std::string_view GetAssetMap = "application/assetMap";
inline constexpr std::string_view RateApp = "account/rate/us";
inline constexpr std::string_view SendAnalytic = "analytics/event";
inline constexpr std::string_view NotificationAccessToken = "account/push/token";
inline constexpr std::string_view NotificationsEnabled = "account/push/enabled";
inline constexpr std::string_view AppLinkURL = "application/deeplink";
inline constexpr std::string_view GetCheatSpinResult = "machine/spin/cheat";
inline constexpr std::string_view LogError = "application/log/error";
inline constexpr std::string_view SetPowerHitData = "machine/powerHitData/set";

inline constexpr std::array Logins{LoginAuto, LoginEmail, LoginFacebook, LoginGuest};
/// Their replies begin a session, or take the one that a lost link has interrupted up again.
inline constexpr std::array SessionStarts{LoginAuto, LoginEmail, LoginFacebook, LoginGuest, AuthenticateUser};
/// A cheat's reply is read exactly like a spin's.
inline constexpr std::array Spins{GetSpinResult, GetCheatSpinResult};
/// The requests that the link holds until they are answered, and sends again after a lost connection.
inline constexpr std::array OutboundCommandsToSave{GetSpinResult, PromoGoodieBagCollect, GetCheatSpinResult};
/// The requests whose answers a screen waits for, with nothing but a lost link to end the wait. So the link gives up on
/// a server that stays silent about one. Home and a game that loads are not here, as they lose patience by themselves.
inline constexpr std::array AwaitedCommands{
    // The link itself, and the dialogs of a login and a purchase.
    AuthenticateUser, LoginAuto, LoginEmail, LoginFacebook, LoginGuest, ValidateReceipt,
    // Reels, picks and bonuses.
    GetSpinResult, GetCheatSpinResult, DailyBonusCollect, HourlyBonusCollect, PromoGoodieBagCollect,
    // The rows of the gifting popup.
    CollectGifts, SendHelp,
    // The account screens.
    CheckEmail, AddEmail, UpdateEmail, UpdatePassword, ForgotPassword, ResendVerificationEmail};

}  // namespace ServerCommands

/// Pushes that become queued events, popups or actions of the host.
namespace ServerEvents {

inline constexpr std::string_view AccountMergedReward = "AccountMergeReward";
inline constexpr std::string_view BatchedProductDelivery = "BatchedProductDelivery";
inline constexpr std::string_view BigWin = "BigWinEvent";
inline constexpr std::string_view ConcurrencyError = "ConcurrencyError";
inline constexpr std::string_view DeeplinkIntoLocation = "DeeplinkIntoLocation";
inline constexpr std::string_view EmailVerified = "EmailVerified";
inline constexpr std::string_view FreeCoinsOffer = "FreeCoinsOffer";
inline constexpr std::string_view GameLoading = "GameLoading";
inline constexpr std::string_view GameUnlocked = "GameUnlocked";
inline constexpr std::string_view IdleError = "IdleError";
inline constexpr std::string_view NewClientVersionAvailable = "NewClientVersionAvailable";
inline constexpr std::string_view NewClientVersionRequired = "NewClientVersionRequired";
inline constexpr std::string_view PlayerLevelUp = "LevelUp";
inline constexpr std::string_view ProgressiveJackpotHit = "ProgressiveJackpotHit";
inline constexpr std::string_view PromoLinkClaimed = "PromoLinkClaimed";
inline constexpr std::string_view PromoLinkError = "PromoLinkError";
inline constexpr std::string_view PromoLinkExpired = "PromoLinkExpired";
inline constexpr std::string_view PurchaseCoins = "PurchaseCoins";
inline constexpr std::string_view PurchaseHourlyBonus = "PurchaseHourlyBonus";
inline constexpr std::string_view PurchasePiggyBank = "PurchasePiggyBank";
inline constexpr std::string_view PurchaseTimedPromo = "PurchaseTimedPromo";
inline constexpr std::string_view PurchaseValidationFailure = "PurchaseValidationFailure";
inline constexpr std::string_view PurchaseValidationSuccess = "PurchaseValidationSuccess";
inline constexpr std::string_view PushNotificationsEnableInstructions = "PushNotificationsEnableInstructions";
inline constexpr std::string_view SplashScreenEvent = "SplashScreenEvent";
inline constexpr std::string_view TournamentComplete = "TournamentComplete";
inline constexpr std::string_view TournamentInfo = "TournamentInfo";
inline constexpr std::string_view TriggerBonusGameSharePopup = "TriggerBonusGameSharePopup";
inline constexpr std::string_view TriggerCrashoutPopup = "TriggerCrashoutPopup";
inline constexpr std::string_view TriggerDailyBonus = "TriggerDailyBonus";
inline constexpr std::string_view TriggerDealPopup = "TriggerDealPopup";
inline constexpr std::string_view TriggerPrivacyPopup = "GDRP";
inline constexpr std::string_view TriggerMarketingPopup = "TriggerMarketingPopup";
inline constexpr std::string_view TriggerOnboardingPopup = "TriggerOnboardingPopup";
inline constexpr std::string_view TriggerProgressiveBetSelectorPopup = "TriggerProgressiveBetSelectorPopup";
inline constexpr std::string_view TriggerPromoBonusRushInfoPopup = "TriggerPromoBonusRushInfoPopup";
inline constexpr std::string_view TriggerPromoGoodieBagActivatePopup = "TriggerPromoGoodieBagActivate";
inline constexpr std::string_view TriggerPromoGoodieBagInfoPopup = "TriggerPromoGoodieBagInfoPopup";
inline constexpr std::string_view TriggerPromoGoodieBagRewardPopup = "TriggerPromoGoodieBagReward";
inline constexpr std::string_view TriggerPromoInviteFriendsProgressPopup = "TriggerPromoInviteFriendsProgressPopup";
inline constexpr std::string_view TriggerPromoInviteFriendsRewardPopup = "TriggerPromoInviteFriendsRewardPopup";
inline constexpr std::string_view TriggerPromoSpinToWinAchievedPopup = "TriggerPromoSpinToWinAchievedPopup";
inline constexpr std::string_view TriggerPromoSpinToWinProgressPopup = "TriggerPromoSpinToWinProgressPopup";
inline constexpr std::string_view TriggerPromoSpinToWinRewardPopup = "TriggerPromoSpinToWinRewardPopup";
inline constexpr std::string_view TriggerPromoXPKapowBonanzaPopup = "TriggerPromoXPKapowBonanzaPopup";
inline constexpr std::string_view TriggerPromoPigsInSpaceInfoPopup = "TriggerPromoPigsInSpaceInfoPopup";
inline constexpr std::string_view TriggerRateUsPopup = "TriggerRateUsPopup";
inline constexpr std::string_view TriggerSalePopup = "TriggerSalePopup";
inline constexpr std::string_view VIPLevelUp = "VIPLevelUp";
inline constexpr std::string_view WelcomeBonusPromo = "WelcomeBonusPromo";
inline constexpr std::string_view TriggerStickerCardPopup = "TriggerStickerCardPopup";
inline constexpr std::string_view TriggerPromoBOGOInfoPopup = "TriggerPromoBOGOInfoPopup";
inline constexpr std::string_view TriggerPromoBOGORewardPopup = "TriggerPromoBOGORewardPopup";
inline constexpr std::string_view TriggerPromoBOGOPurchasePopup = "TriggerPromoBOGOPurchasePopup";
inline constexpr std::string_view PopupOpenToAllPromo = "PopupOpenToAllPromo";
inline constexpr std::string_view PreloadAssets = "PreloadAssets";

/// Each answers a receipt, which gets no reply.
inline constexpr std::array PurchaseVerdicts{PurchaseValidationSuccess, PurchaseValidationFailure};
/// After one of these the server is about to close the socket, and does not want the client back unasked.
inline constexpr std::array Dismissals{ConcurrencyError, IdleError, NewClientVersionRequired};

}  // namespace ServerEvents

/// Pushes that refresh a view or a model.
namespace ServerUpdates {

inline constexpr std::string_view CarouselUpdate = "CarouselUpdate";
inline constexpr std::string_view HourlyBonusUpdate = "HourlyBonusUpdate";
inline constexpr std::string_view LinkedProgressiveJackpotUpdate = "LinkedProgressiveJackpotUpdate";
inline constexpr std::string_view PiggyBankData = "PiggyBankData";
inline constexpr std::string_view PiggyBankUpdate = "PiggyBankUpdate";
inline constexpr std::string_view ProgressiveJackpotUpdate = "ProgressiveJackpotUpdate";
inline constexpr std::string_view PromoGoodieBagProgressUpdate = "PromoGoodieBagProgressUpdate";
inline constexpr std::string_view PromoSpinToWinProgressUpdate = "PromoSpinToWinProgressUpdate";
inline constexpr std::string_view PromoXPKapowBonanzaUpdate = "PromoXPKapowBonanzaUpdate";
inline constexpr std::string_view TournamentCarouselUpdate = "TournamentCarouselUpdate";
inline constexpr std::string_view TournamentPositionChanged = "TournamentPositionChanged";
inline constexpr std::string_view TournamentUpdate = "TournamentUpdate";
inline constexpr std::string_view StoreInventory = "StoreInventoryUpdate";
inline constexpr std::string_view MaxBetStopUpdate = "MaxBetStopUpdate";
inline constexpr std::string_view StickerCardUpdate = "StickerCardUpdate";

}  // namespace ServerUpdates

/// Pushes that are shown as toasts.
namespace ServerNotifications {

inline constexpr std::string_view ProgressiveJackpotWinner = "ProgressiveJackpotWinner";
inline constexpr std::string_view PiggyBankCapped = "PiggyBankCapped";
inline constexpr std::string_view GiftReceived = "GiftReceived";
inline constexpr std::string_view HelpRequestReceived = "HelpRequestReceived";
inline constexpr std::string_view InviteRewardReceived = "InviteRewardReceived";
inline constexpr std::string_view DailyBonusMysteryHit = "DailyBonusMysteryHit";

}  // namespace ServerNotifications

/// Whether a command is in a group such as `ServerCommands::Logins`.
template <std::size_t Count>
constexpr bool IsOneOf(std::string_view command, const std::array<std::string_view, Count>& group) {
  return std::ranges::find(group, command) != group.end();
}

}  // namespace Pelzo
