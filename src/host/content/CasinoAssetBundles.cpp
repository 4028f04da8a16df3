#include "host/content/CasinoAssetBundles.h"

#include <boost/describe/enum_to_string.hpp>

#include "host/content/AssetBundleManager.h"
#include "host/content/AvailableGames.h"
#include "host/errors/ErrorLogger.h"
#include "runtime/base/Text.h"
#include "runtime/text/Font.h"
#include "runtime/text/InlineSprites.h"

namespace Pelzo::CasinoAssetBundles {
namespace {

std::nullptr_t Missing(const std::string& message) {
  ErrorLogger::Log(message, LogLevel::Error);
  return nullptr;
}

template <class T>
AssetRef<T> LoadFromSharedFonts(const std::string& name) {
  if (const auto bundle = AssetBundleManager::FetchAssetBundle(SharedFonts)) return bundle->Load<T>(name);
  return Missing(fmt::format("Attempting to access AssetBundle that has not been loaded: {}", SharedFonts));
}

}  // namespace

std::vector<std::string> CoreAssetBundleIds() {
  return {SharedAnimation, SharedAudio,   SharedFonts,         SharedMaterials, SharedTemplates, SharedSprites,
          Plugins,         Cabinet,       CasinoElements1,     CasinoElements2, CasinoElements3, CoinStore,
          DailyBonus,      Footer,        ProgressiveJackpots, VipPopups,       WinEvents,       StickerCard,
          TopHud,          WelcomeOffers, CarouselShared1,     CarouselShared2, Mobile};
}

std::vector<std::string> GetAllGameAssetBundleIds() {
  std::vector<std::string> ids;
  for (const auto& game : AvailableGames::AllGames()) ids.push_back(GetGameLobbyBundleId(game.WorkingName()));
  return ids;
}

std::string GetDealBundleId(std::string_view dealId) { return DealBundlePrefix + ToLower(dealId); }

std::string GetSaleBundleId(std::string_view saleId) { return SaleBundlePrefix + ToLower(saleId); }

std::string GetGameSpecificPromoBundleId(std::string_view promoType, std::string_view gameId) {
  return fmt::format("{}_{}", promoType, ToLower(gameId));
}

std::string GetGameLobbyBundleId(std::string_view gameId) { return GameLobbyAssetsPrefix + ToLower(gameId); }

std::string GetGameInGameBundleId(std::string_view gameId) { return GameInGameAssetsPrefix + ToLower(gameId); }

std::string GetGameUnlockPopupBundleId(std::string_view gameId) {
  return GameUnlockPopupAssetsPrefix + ToLower(gameId);
}

std::string GetPromoOpenToAllPopupBundleId(std::string_view gameId) { return PopupPromoOpenToAll + ToLower(gameId); }

AssetRef<TemplateAsset> LoadTemplateAsset(const std::string& bundleId, const std::string& templateName,
                                          const ValueReader::Wanted<TemplateAsset>& wanted) {
  const auto bundle = AssetBundleManager::FetchAssetBundle(bundleId);
  if (!bundle) {
    const char* status = boost::describe::enum_to_string(AssetBundleManager::GetAssetBundleStatus(bundleId), "");
    return Missing(fmt::format("Attempting to access content of AssetBundle: {}, with status: AssetBundleStatus.{}",
                               bundleId, status));
  }
  if (!bundle->Contains(templateName)) {
    return Missing(fmt::format("Template: {} not found in AssetBundle: {}", templateName, bundleId));
  }
  const auto asset = bundle->Load<TemplateAsset>(templateName);
  if (!asset || wanted.fits(*asset)) return asset;
  return Missing(
      fmt::format("Template: {} does not contain a component of type: {}", templateName, TypeName(wanted.type)));
}

AssetRef<Font> LoadFontFromBundle(const std::string& fontName) { return LoadFromSharedFonts<Font>(fontName); }

AssetRef<InlineSprites> LoadFontSpriteFromBundle(const std::string& spriteName) {
  return LoadFromSharedFonts<InlineSprites>(spriteName);
}

}  // namespace Pelzo::CasinoAssetBundles
