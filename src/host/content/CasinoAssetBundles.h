#pragma once

#include "runtime/content/Template.h"

namespace Pelzo {

class Font;
class InlineSprites;

/// The names of the lobby's bundles, and the way to what is in them.
namespace CasinoAssetBundles {

inline constexpr auto SharedAnimation = "casino_shared_animation";
inline constexpr auto SharedAudio = "casino_shared_audio";
inline constexpr auto SharedFonts = "casino_shared_fonts";
inline constexpr auto SharedMaterials = "casino_shared_materials";
inline constexpr auto SharedTemplates = "casino_shared_templates";
inline constexpr auto SharedSprites = "casino_shared_sprites";
inline constexpr auto Cabinet = "cabinet_content";
inline constexpr auto Carousel = "casino_carousel";
inline constexpr auto CarouselShared1 = "casino_shared_carousel_1";
inline constexpr auto CarouselShared2 = "casino_shared_carousel_2";
inline constexpr auto CasinoElements1 = "casino_elements_1";
inline constexpr auto CasinoElements2 = "casino_elements_2";
inline constexpr auto CasinoElements3 = "casino_elements_3";
inline constexpr auto CoinStore = "casino_coinstore";
inline constexpr auto DailyBonus = "casino_dailybonus";
inline constexpr auto Dialogs = CasinoElements1;
inline constexpr auto Debug = "casino_debug";
inline constexpr auto Footer = "casino_footer";
inline constexpr auto Mobile = "casino_mobile";
inline constexpr auto Plugins = "plugins_shared";
inline constexpr auto ProgressiveJackpots = "casino_progressivejackpots";
inline constexpr auto StickerCard = "casino_sticker_card";
inline constexpr auto TopHud = "casino_tophud";
inline constexpr auto VipPopups = "casino_vippopups";
inline constexpr auto WelcomeOffers = "casino_promo_welcomeoffer";
inline constexpr auto WinEvents = "casino_winevents";

inline constexpr auto PromoFreeCoins = "casino_promo_freecoins";
inline constexpr auto PromoInviteFriends = "casino_promo_invitefriends";
inline constexpr auto PromoOpenToAll = "casino_promo_opentoall";
inline constexpr auto PromoSpinToWin = "casino_promo_spintowin";
inline constexpr auto PromoWelcomeOffer = WelcomeOffers;
inline constexpr auto PromoXPKapowBonanza = "casino_promo_xpkapowbonanza";
inline constexpr auto PromoBOGO = "casino_promo_bogo";

inline constexpr auto DealBundlePrefix = "casino_deal_";
inline constexpr auto SaleBundlePrefix = "casino_sale_";
inline constexpr auto GameLobbyAssetsPrefix = "casino_games_lobby_";
inline constexpr auto GameInGameAssetsPrefix = "casino_games_ingame_";
inline constexpr auto GameUnlockPopupAssetsPrefix = "casino_games_unlockpopup_";
inline constexpr auto PopupPromoOpenToAll = "casino_promo_opentoall_";

/// What every start loads.
std::vector<std::string> CoreAssetBundleIds();
/// The lobby bundle of each game in the catalogue.
std::vector<std::string> GetAllGameAssetBundleIds();

// An id is put into lower case; what stands before it is not.

std::string GetDealBundleId(std::string_view dealId);
std::string GetSaleBundleId(std::string_view saleId);
std::string GetGameSpecificPromoBundleId(std::string_view promoType, std::string_view gameId);
std::string GetGameLobbyBundleId(std::string_view gameId);
std::string GetGameInGameBundleId(std::string_view gameId);
std::string GetGameUnlockPopupBundleId(std::string_view gameId);
std::string GetPromoOpenToAllPopupBundleId(std::string_view gameId);

// The loaders take from bundles that are loaded. What they cannot find gives none and a logged error.

AssetRef<TemplateAsset> LoadTemplateAsset(const std::string& bundleId, const std::string& templateName,
                                          const ValueReader::Wanted<TemplateAsset>& wanted);

template <class T = Object>
Template<T> LoadTemplateFromBundle(const std::string& bundleId, const std::string& templateName) {
  const auto fits = [](TemplateAsset& asset) { return Template<T>::PartOf(asset.root) != nullptr; };
  return Template<T>(LoadTemplateAsset(bundleId, templateName, {typeid(T), fits}));
}

AssetRef<Font> LoadFontFromBundle(const std::string& fontName);
AssetRef<InlineSprites> LoadFontSpriteFromBundle(const std::string& spriteName);

}  // namespace CasinoAssetBundles
}  // namespace Pelzo
