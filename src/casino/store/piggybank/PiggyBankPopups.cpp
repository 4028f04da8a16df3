#include "casino/store/piggybank/PiggyBankPopups.h"

#include "model/events/PromoEvents.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PiggyBankPopup);
PELZO_REGISTER(PigsInSpacePopup);
PELZO_REGISTER(PigsInSpaceInfoPopup);

void PiggyBankData::UpdateData(const INetworkData& data) {
  const AssetId lastAsset = std::exchange(Asset, data.Asset());
  // Another skin ends the sale, whose end would later bring back the total of that time.
  if (Asset != lastAsset) ExpiryTime = OldCoins = 0;
  Coins = data.Long("total");
  Capped = data.Bool("capped");
  data.Read("defaultAssetId", DefaultAsset);
  if (data["inventory"]) Product = ProductRecord(data["inventory"]);
  data.Read("oldTotal", OldCoins);
  data.Read("bonusPercent", BonusPercent);
  data.Read("expiryTime", ExpiryTime);
}

void PiggyBankData::EndSale() {
  ExpiryTime = 0;
  if (DefaultAsset.IsEmpty() || Asset == DefaultAsset) return;
  Asset = DefaultAsset;
  if (OldCoins > 0) Coins = OldCoins;
}

void PiggyBankPopup::Describe(Description<PiggyBankPopup>& d) {
  d.Base<OfferPopup>().Field("offer", &PiggyBankPopup::offer, Required);
}

void PiggyBankPopup::SetData(const PiggyBankData& data) {
  ProductRecord product = data.Product;
  product.Coins = data.OldCoins;
  product.TotalCoins = data.Coins;
  offer->SetProduct(product);
}

void PigsInSpacePopup::Describe(Description<PigsInSpacePopup>& d) {
  d.Base<PiggyBankPopup>().Field("BonusPercentTextField", &PigsInSpacePopup::BonusPercentTextField);
}

void PigsInSpacePopup::SetData(const PiggyBankData& data) {
  PiggyBankPopup::SetData(data);
  BonusPercentTextField.Set(data.BonusPercent);
  StartCountdown(data.ExpiryTime != 0 ? std::optional(data.ExpiryTime) : std::nullopt);
}

void PigsInSpaceInfoPopup::Describe(Description<PigsInSpaceInfoPopup>& d) {
  d.Base<TimedPromoPopup>().Field("BonusPercentTextField", &PigsInSpaceInfoPopup::BonusPercentTextField);
}

void PigsInSpaceInfoPopup::SetData(const IEventData& data) {
  TimedPromoPopup::SetData(data);
  BonusPercentTextField.Set(data.As<TriggerPromoPigsInSpaceInfoPopupEvent>().BonusPercent);
}

}  // namespace Pelzo::Casino
