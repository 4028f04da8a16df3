#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

/// What the server says of the coin store: its skin, its products, its sale and the sticker card.
struct CoinStoreModel : IDataUpdate {
  static constexpr std::string_view StoreTypeDefault = "Default";
  static constexpr std::string_view StoreType2XSale = "Sale_100Extra";
  static constexpr std::string_view StoreType3XSale = "Sale_200Extra";
  static constexpr std::string_view StoreType4XSale = "Sale_300Extra";
  static constexpr std::string_view StoreType5XSale = "Sale_400Extra";
  static constexpr std::string_view StoreTypeUpTo4XSale = "Sale_UpTo300Extra";
  static constexpr std::string_view StoreTypeHotSpecialSale = "Sale_GenericHotSpecialSale";
  static constexpr std::string_view StoreTypeBOGOPromo = "Promo_BOGO";

  /// Takes a "coinStore" record. An absent one counts as a record without keys.
  void UpdateData(const INetworkData& record) override;
  /// Takes the "data" of a "StickerCardUpdate", unless its coins are unreadable.
  void UpdateStickerCardData(const INetworkData& data);
  /// Takes a "player" record, or the "data" of a "VIPLevelUp".
  void UpdateVipLevel(const INetworkData& data);

  // These follow each record.
  std::string Type;
  /// The product records, as they were received.
  std::vector<INetworkData> Inventory;
  std::optional<std::int64_t> SaleExpiryTime;

  // These stay until a record brings them again.
  AssetId Asset;
  std::int64_t FreeCoinsAmount = 0;
  std::string FreeCoinsOfferUrl;
  std::string PromoText;

  int StickerCount = 0;
  std::int64_t StickerCoinsAmount = 0;
  std::int64_t StickerExpiryTime = 0;
  AssetId StickerAsset;

  /// The tier whose benefits the store shows.
  VIPTier::Tiers VipLevel = VIPTier::Tiers::Bronze;
};

}  // namespace Pelzo::Casino
