/*
 * Keeps what the coin store shows. A store record replaces the type, products and sale end, while
 * the skin, promo text and free coins change only where the record has them.
 */
#include "model/store/CoinStoreModel.h"

#include "model/CheckedNumbers.h"
#include "runtime/base/Log.h"

namespace Pelzo::Casino {

void CoinStoreModel::UpdateData(const INetworkData& record) {
  Type = record.Text("type");
  Inventory = record.List<INetworkData>("inventory");
  SaleExpiryTime = record.Try<std::int64_t>("expiryTime");

  record.Read("assetId", Asset);
  record.Read("promoText", PromoText);
  // A new link must not stand beside the coins of the offer before.
  Guarded([&] {
    ReadChecked(record, "free.coins", FreeCoinsAmount);
    record.Read("free.url", FreeCoinsOfferUrl);
  });
}

void CoinStoreModel::UpdateStickerCardData(const INetworkData& data) {
  Guarded([&] {
    // The coins are read first, since an unreadable amount throws and must leave the old card
    // whole.
    StickerCoinsAmount = CheckedLong(data, "coinsAmount");
    StickerCount = data.Int("count");
    StickerExpiryTime = data.Long("expiryTime");
    StickerAsset = data.Asset();
  });
}

void CoinStoreModel::UpdateVipLevel(const INetworkData& data) {
  std::string tier;
  // "endLevel" wins; "vipLevel" is read only without it, and with neither the tier stays.
  if (data.Read("endLevel", tier) || data.Read("vipLevel", tier)) VipLevel = VIPTier::EvalTier(tier);
}

}  // namespace Pelzo::Casino
