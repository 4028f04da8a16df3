#pragma once

#include <array>

#include "host/network/messages/ServerUpdates.h"

namespace Pelzo::Casino {

/// The "type" of a carousel tile. Those after `PROMO_PANEL` are the types of the promotions within a panel.
namespace CarouselItemTypes {

inline constexpr std::string_view COMING_SOON = "ComingSoon";
inline constexpr std::string_view SLOT = "Slot";
inline constexpr std::string_view PROGRESSIVE_SLOT = "ProgressiveSlot";
inline constexpr std::string_view PROMO_PANEL = "PromoPanel";
inline constexpr std::string_view PROMO_BONUS_PURCHASE = "PromoBonusPurchase";
inline constexpr std::string_view PROMO_DISCOUNT_PURCHASE = "PromoDiscountPurchase";
inline constexpr std::string_view PROMO_COIN_STORE = "PromoCoinStore";
inline constexpr std::string_view PROMO_FREE_COINS_OFFER = "FreeCoinsOffer";
inline constexpr std::string_view PROMO_GOODIE_BAG = "PromoGoodieBag";
inline constexpr std::string_view PROMO_GIFTS = "PromoGifts";
inline constexpr std::string_view PROMO_INVITE = "PromoInvite";
inline constexpr std::string_view PROMO_OPEN_TO_ALL = "PromoOpenToAll";
inline constexpr std::string_view PROMO_RATE_US = "PromoRateUs";
inline constexpr std::string_view PROMO_SOCIAL_LINKS = "PromoBeSocialFreeCoins";
inline constexpr std::string_view PROMO_SLOT_GAME = "PromoSlotGame";
inline constexpr std::string_view PROMO_SPIN_TO_WIN = "PromoSpinToWin";
inline constexpr std::string_view PROMO_NO_ACTION = "PromoNoAction";
inline constexpr std::string_view PROMO_EXTERNAL_LINK = "PromoExternalLink";
inline constexpr std::string_view PROMO_XP_KAPOW_BONANZA = "PromoXPKapowBonanza";
inline constexpr std::string_view PROMO_BONUS_RUSH = "PromoBonusRush";
inline constexpr std::string_view PROMO_COINBURST_PARTY = "PromoCoinburstParty";
inline constexpr std::string_view PROMO_PIGS_IN_SPACE = "PromoPigsInSpace";

/// A tap on one of these buys its "product" at once.
inline constexpr std::array PURCHASES{PROMO_BONUS_PURCHASE, PROMO_DISCOUNT_PURCHASE};

}  // namespace CarouselItemTypes

namespace BannerTypes {

inline constexpr std::string_view DEFAULT = "DEFAULT";
inline constexpr std::string_view FACEBOOK_CONNECT = "FACEBOOK_CONNECT";

}  // namespace BannerTypes

/// A toast's type is the command of the message that raises it.
namespace ToastTypes = ServerNotifications;

}  // namespace Pelzo::Casino
