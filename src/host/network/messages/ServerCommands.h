#pragma once

#include "host/network/messages/CommandGroup.h"

// Every "command" of the game server's protocol is here, in PopupEvents.h, ServerEvents.h or ServerUpdates.h. Where a
// text differs from its name, the text is the server's spelling.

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
/// The link's own name for the answer to a spin whose game has closed. It is news of the player, and no game's spin.
inline constexpr std::string_view LateSpin = "machine/spin/late";

/// Pushes bear names, and only requests and their replies a path.
constexpr bool IsReply(std::string_view command) { return command.find('/') != std::string_view::npos; }

inline constexpr std::array Logins{LoginAuto, LoginEmail, LoginFacebook, LoginGuest};
/// Who has chosen one of these is logged out of the social network.
inline constexpr std::array LoginsWithoutFacebook{LoginEmail, LoginGuest};
/// Their replies begin a session, or take the one that a lost link has interrupted up again.
inline constexpr std::array SessionStarts{LoginAuto, LoginEmail, LoginFacebook, LoginGuest, AuthenticateUser};
/// A cheat's reply is read exactly like a spin's.
inline constexpr std::array Spins{GetSpinResult, GetCheatSpinResult};
/// The requests that the link holds until they are answered, and sends again after a lost connection.
inline constexpr std::array OutboundCommandsToSave{GetSpinResult, PromoGoodieBagCollect, GetCheatSpinResult};
/// What goes out again on each new socket until it is answered, be it held by the link or asked for anew.
inline constexpr std::array RepeatedCommands{GetSpinResult,     GetCheatSpinResult, PromoGoodieBagCollect,
                                             DailyBonusCollect, GetMachineInfo,     ValidateReceipt};
/// What gets no answer, and yet goes out again and again, as the server repeats an event that was not acknowledged.
inline constexpr std::array Reports{AcknowledgeEvent, SendAnalytic};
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

}  // namespace Pelzo
