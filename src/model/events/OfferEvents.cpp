/*
 * Reads the fields of offers, sales and marketing popups. Each is read in place, so when a queued
 * event is parsed again, a value that the new push leaves out survives from the earlier one.
 */
#include "model/events/OfferEvents.h"

#include "model/CheckedNumbers.h"

namespace Pelzo::Casino {

void TriggerDealEvent::ReadFields(const INetworkData& data) {
  ReadChecked(data, "expiryTime", ExpiryTime);
  data.Read("promoText", PromoText);

  const INetworkData product = data["product"];
  product.Read("id", ProductId);
  product.Read("storeId", StoreId);
  product.Read("priceList.USD.currency", Currency);
  ReadChecked(product, "priceList.USD.amount", OriginalPrice);
  ReadChecked(product, "priceList.USD.salePrice", SalePrice);
  // The total takes precedence: with a "totalAmount" of 1500 and an "amount" of 1000, Coins is
  // 1500. The plain amount is read when there is no total.
  if (!ReadChecked(product, "deliverables.Coins.totalAmount", Coins))
    ReadChecked(product, "deliverables.Coins.amount", Coins);
  ReadChecked(product, "deliverables.VIPXP.amount", VipXp);
}

void TriggerSaleEvent::ReadFields(const INetworkData& data) { data.Read("promoText", PromoText); }

void TriggerMarketingPopupEvent::ReadFields(const INetworkData& data) { data.Read("url", ExternalUrl); }

void FreeCoinsOfferEvent::ReadFields(const INetworkData& data) {
  ReadChecked(data, "coins", CoinsOffered);
  data.Read("url", Url);
}

void OpenToPublicEvent::ReadFields(const INetworkData& data) { data.Read("machines", machines); }

void WelcomeOfferEvent::ReadFields(const INetworkData& data) {
  ReadChecked(data, "vipXP", VipXP);
  data.Read("vipLevel", VipTier);
}

void TriggerStickerCardPopupEvent::ReadFields(const INetworkData& data) {
  // This is for display. The coins that count towards TotalCoinsAwarded come from the key "coins"
  // in the event table.
  ReadChecked(data, "coinsAmount", CoinsInfoAmount);
  ReadChecked(data, "expiryTime", ExpiryTime);
  data.Read("firstRound", FirstRound);
}

void TriggerBOGOCongratsPopupEvent::ReadFields(const INetworkData& data) {
  ReadChecked(data, "coinsTomorrow", CoinReward);
}

}  // namespace Pelzo::Casino
