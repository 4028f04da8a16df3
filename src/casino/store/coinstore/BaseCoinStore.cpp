#include "casino/store/coinstore/BaseCoinStore.h"

#include "host/analytics/ClientAnalytics.h"
#include "runtime/base/Relay.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CoinStoreDefault);
PELZO_REGISTER(CoinStore2XSale);
PELZO_REGISTER(CoinStore3XSale);
PELZO_REGISTER(CoinStore4XSale);
PELZO_REGISTER(CoinStore5XSale);
PELZO_REGISTER(CoinStoreUpTo4XSale);
PELZO_REGISTER(CoinStoreBonusSale);
PELZO_REGISTER(CoinStoreBOGO);
PELZO_REGISTER(CoinStoreTimedSale);
PELZO_REGISTER(CoinStoreGoodieBag);

void BaseCoinStore::Describe(Description<BaseCoinStore>& d) {
  d.Base<OfferPopup>()
      .Field("bundles", &BaseCoinStore::bundles)
      .Field("VIPTierStrip", &BaseCoinStore::VIPTierStrip, Required)
      .Field("StickerCardContainer", &BaseCoinStore::StickerCardContainer)
      .Field("RedeemGiftCard", &BaseCoinStore::RedeemGiftCard)
      .Field("DefaultArt", &BaseCoinStore::DefaultArt)
      .Field("BonusPercentTextField", &BaseCoinStore::BonusPercentTextField)
      .Field("BonusPercentText", &BaseCoinStore::BonusPercentText);
}

void BaseCoinStore::UpdateBundles(const CoinStoreModel& model) {
  type = model.Type;
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Value = type;
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->Value = type;
  ProcessBundles(model.Inventory);
  BonusPercentTextField.Set(model.PromoText);
  StartCountdown(model.SaleExpiryTime);
}

void BaseCoinStore::UpdateStickerCard(const CoinStoreModel& model) {
  InitStickerCard(model.StickerAsset);
  if (!stickerCard) return;
  stickerCard->SetStickerCount(model.StickerCount);
  stickerCard->StartCountdown(model.StickerExpiryTime);
  stickerCard->SetCoinsAmount(model.StickerCoinsAmount);
}

// No platform of ours sells gift cards.
void BaseCoinStore::StartStep() {
  OfferPopup::StartStep();
  if (!RedeemGiftCard) return;
  RedeemGiftCard->ClickEvent += Relay(this, CoinStoreRedeemGiftCardEvent);
  RedeemGiftCard->SetActive(false);
}

void BaseCoinStore::ProcessBundles(const std::vector<INetworkData>& inventory) {
  for (std::size_t i = 0; i < bundles.size(); ++i) {
    if (i < inventory.size()) {
      bundles[i]->SetDataModel(ProductRecord(inventory[i]));
    } else {
      bundles[i]->Clear();
    }
  }
  SetActive(DefaultArt, true);
  if (inventory.empty()) return;
  BonusPercentText.Set("G" + PercentText(ProductRecord(inventory.front()).GoodieBagBonusPercent));
}

void BaseCoinStore::InitStickerCard(const AssetId& asset) {
  if (stickerCard || asset.IsEmpty() || !StickerCardContainer) return;
  stickerCard = InstantiateTemplate<StickerCard>(asset, StickerCardContainer.Get());
  if (stickerCard) stickerCard->TimeExpired += {this, &BaseCoinStore::StickerCardTimeExpiredHandler};
}

void BaseCoinStore::StickerCardTimeExpiredHandler() {
  stickerCard->SetStickerCount(0);
  StickerCardExpiredEvent();
}

}  // namespace Pelzo::Casino
