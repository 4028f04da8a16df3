#pragma once

#include <string_view>

namespace Pelzo {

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

}  // namespace Pelzo
