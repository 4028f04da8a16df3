#include "casino/model/store/CoinStoreModel.h"

namespace Pelzo::Casino {

void CoinStoreModel::UpdateData(const INetworkData& record) {
  Type = record.Text("type");
  Inventory = record.List<INetworkData>("inventory");
  SaleExpiryTime = record.Try<std::int64_t>("expiryTime");

  record.Read("assetId", Asset);
  record.Read("free.coins", FreeCoinsAmount);
  record.Read("free.url", FreeCoinsOfferUrl);
  record.Read("promoText", PromoText);
}

void CoinStoreModel::UpdateStickerCardData(const INetworkData& data) {
  StickerCount = data.Int("count");
  StickerCoinsAmount = data.Long("coinsAmount");
  StickerExpiryTime = data.Long("expiryTime");
  StickerAsset = data.Asset();
}

void CoinStoreModel::UpdateVipLevel(const INetworkData& data) {
  std::string tier;
  if (data.Read("endLevel", tier) || data.Read("vipLevel", tier)) VipLevel = VIPTier::EvalTier(tier);
}

}  // namespace Pelzo::Casino
