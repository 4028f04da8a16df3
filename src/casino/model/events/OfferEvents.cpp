#include "casino/model/events/OfferEvents.h"

namespace Pelzo::Casino {

void TriggerDealEvent::ReadFields(const INetworkData& data) {
  data.Read("expiryTime", ExpiryTime);
  data.Read("promoText", PromoText);

  const INetworkData product = data["product"];
  product.Read("id", ProductId);
  product.Read("storeId", StoreId);
  product.Read("priceList.USD.currency", Currency);
  product.Read("priceList.USD.amount", OriginalPrice);
  product.Read("priceList.USD.salePrice", SalePrice);
  if (!product.Read("deliverables.Coins.totalAmount", Coins)) product.Read("deliverables.Coins.amount", Coins);
  product.Read("deliverables.VIPXP.amount", VipXp);
}

void TriggerSaleEvent::ReadFields(const INetworkData& data) { data.Read("promoText", PromoText); }

void TriggerMarketingPopupEvent::ReadFields(const INetworkData& data) { data.Read("url", ExternalUrl); }

void FreeCoinsOfferEvent::ReadFields(const INetworkData& data) {
  data.Read("coins", CoinsOffered);
  data.Read("url", Url);
}

void OpenToPublicEvent::ReadFields(const INetworkData& data) { data.Read("machines", machines); }

void WelcomeOfferEvent::ReadFields(const INetworkData& data) {
  data.Read("vipXP", VipXP);
  data.Read("vipLevel", VipTier);
}

void TriggerStickerCardPopupEvent::ReadFields(const INetworkData& data) {
  data.Read("coinsAmount", CoinsInfoAmount);
  data.Read("expiryTime", ExpiryTime);
  data.Read("firstRound", FirstRound);
}

void TriggerBOGOCongratsPopupEvent::ReadFields(const INetworkData& data) { data.Read("coinsTomorrow", CoinReward); }

}  // namespace Pelzo::Casino
