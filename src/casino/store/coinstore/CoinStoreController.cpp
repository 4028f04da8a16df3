#include "casino/store/coinstore/CoinStoreController.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {
namespace {

AssetId SaleSkin(const std::string& saleId) {
  return {CasinoAssetBundles::GetSaleBundleId(saleId), "CoinStore_" + saleId};
}

/// Empty for a type that has no skin of its own.
AssetId SkinOfType(std::string_view type) {
  const std::map<std::string_view, AssetId> skins{
      {CoinStoreModel::StoreTypeDefault, {CasinoAssetBundles::CoinStore, "CoinStore_Default"}},
      {CoinStoreModel::StoreType2XSale, SaleSkin("2X_Default")},
      {CoinStoreModel::StoreType3XSale, SaleSkin("3X_Default")},
      {CoinStoreModel::StoreType4XSale, SaleSkin("4X_Default")},
      {CoinStoreModel::StoreType5XSale, SaleSkin("5X_Default")},
      {CoinStoreModel::StoreTypeUpTo4XSale, SaleSkin("UpTo4X_Default")},
      {CoinStoreModel::StoreTypeBOGOPromo, {CasinoAssetBundles::PromoBOGO, "CoinStore_Promo_Bogo"}},
  };
  const auto found = skins.find(type);
  return found == skins.end() ? AssetId() : found->second;
}

}  // namespace

void CoinStoreController::UpdateData(const INetworkData& message) {
  using Self = CoinStoreController;
  using Message = const INetworkData&;
  static const CommandTable<Self> commands{
      {ServerUpdates::StoreInventory, &Self::StoreInventoryHandler},
      {ServerEvents::VIPLevelUp, [](Self& self, Message m) { self.UpdateVipLevel(m["data"]); }},
      {ServerUpdates::StickerCardUpdate, [](Self& self, Message m) { self.Model().UpdateStickerCardData(m["data"]); }},
  };
  commands.Dispatch(*this, message);
  UpdateVipLevel(message.At("data.player"));
}

void CoinStoreController::ForgetPlayer() {
  defaultCoinStoreData = {};
  if (storeModel) storeModel->StickerAsset = {};
  if (currentStoreView) currentStoreView->Owner().Destroy();
}

void CoinStoreController::Show(bool autoClose) {
  if (storeModel) UpdateCurrentStore();
  SubComponentManager::Show(autoClose);
}

CoinStoreModel& CoinStoreController::Model() { return storeModel ? *storeModel : storeModel.emplace(); }

AssetId CoinStoreController::WantedSkin() const {
  return skinAsset.IsEmpty() ? SkinOfType(storeModel->Type) : skinAsset;
}

bool CoinStoreController::SkinFits() const {
  if (!currentStoreView || currentStoreView->Type() != storeModel->Type) return false;
  const AssetId wanted = WantedSkin();
  return wanted.IsEmpty() || wanted == shownAsset;
}

bool CoinStoreController::SaleIsOver() const {
  const auto& end = storeModel->SaleExpiryTime;
  return end && CountdownClock::SecondsUntil(*end) == 0;
}

void CoinStoreController::StoreInventoryHandler(const INetworkData& message) {
  message.Read("data.coinStoreDefault", defaultCoinStoreData);
  if (!message.At("data.coinStore")) return;
  ApplyRecord(message.At("data.coinStore"));
  if (SkinFits()) currentStoreView->UpdateBundles(Model());
}

void CoinStoreController::UpdateVipLevel(const INetworkData& record) {
  if (!record) return;
  Model().UpdateVipLevel(record);
  if (SkinFits()) currentStoreView->UpdateVIPTier(Model());
}

void CoinStoreController::ApplyRecord(const INetworkData& record) {
  Model().UpdateData(record);
  skinAsset = record.Asset();
  if (Model().Type.empty() && skinAsset.IsEmpty()) Model().Type = CoinStoreModel::StoreTypeDefault;
}

void CoinStoreController::EndSaleIfOver() {
  if (!SaleIsOver()) return;
  ApplyRecord(defaultCoinStoreData);
  // That may have been a sale too. Nothing follows it, so its end would close and open the store for ever.
  if (SaleIsOver()) storeModel->SaleExpiryTime.reset();
}

void CoinStoreController::UpdateCurrentStore() {
  EndSaleIfOver();
  if (!SkinFits()) ReplaceSkin();
  if (!currentStoreView) return;
  currentStoreView->UpdateBundles(Model());
  currentStoreView->UpdateVIPTier(Model());
  currentStoreView->UpdateStickerCard(Model());
}

void CoinStoreController::ReplaceSkin() {
  Discard(currentStoreView);
  shownAsset = WantedSkin();
  if (!shownAsset.IsEmpty()) currentStoreView = templateLookup.Instantiate(shownAsset, Owner());
  CurrentSubComponent = currentStoreView.Get();
  if (currentStoreView) return Connect(*currentStoreView);
  ErrorLogger::Log(skinAsset.IsEmpty() ? "No asset found for this coin store type!" + Model().Type
                                       : "No asset found for this Coin Store assetId!" + skinAsset.Text);
}

void CoinStoreController::Connect(BaseCoinStore& skin) {
  skin.PurchaseEvent += Relay(this, CoinStoreBundleClickEvent);
  skin.CoinStoreRedeemGiftCardEvent += Relay(this, CoinStoreRedeemGiftCardEvent);
  skin.OnFreeCoinsOffer += Relay(this, OnFreeCoinsOffer);
  skin.CloseClickEvent += Relay(this, CoinStoreCloseButtonClick);
  skin.SaleExpiredEvent += {this, &CoinStoreController::CoinStoreTimedSaleExpiredHandler};
  skin.StickerCardExpiredEvent += {this, [this] { Model().StickerCount = 0; }};
}

// Each message sets the server's clock, so the next `Show` might find the sale running again.
void CoinStoreController::CoinStoreTimedSaleExpiredHandler() {
  EndSaleIfOver();
  if (!ShownOrShowing()) return;
  SaleEndedEvent();
  Hide();
}

}  // namespace Pelzo::Casino
