#pragma once

#include "casino/lobby/ViewRoles.h"
#include "casino/store/coinstore/BaseCoinStore.h"
#include "toolkit/assets/TemplateCache.h"
#include "toolkit/popups/SubComponentManager.h"

namespace Pelzo::Casino {

/// The host of the coin store. It follows the server's word on what is on sale, and shows the skin that fits.
class CoinStoreController : public SubComponentManager, public IDataUpdate, public IPlayerKeeper {
 public:
  PurchasePairEvent CoinStoreBundleClickEvent;
  Event<> CoinStoreRedeemGiftCardEvent;
  Event<const std::string&> OnFreeCoinsOffer;
  Event<> CoinStoreCloseButtonClick;
  /// A sale has ended on the screen, and the store is about to hide. Shown again, it is the usual one.
  Event<> SaleEndedEvent;

  void UpdateData(const INetworkData& message) override;
  /// Each login is followed by what is on sale, but not by a sticker card that the player does not have.
  void ForgetPlayer() override;

  using SubComponentManager::Show;
  void Show(bool autoClose) override;
  bool CanBeRendered() const override { return storeModel.has_value(); }

 private:
  CoinStoreModel& Model();
  /// The one that the last record names, or else its type's own. Empty if there is neither.
  AssetId WantedSkin() const;
  /// Whether there is a skin, and it is for the type of store that the model has. Sales of one type may name several.
  bool SkinFits() const;
  bool SaleIsOver() const;

  void StoreInventoryHandler(const INetworkData& message);
  void UpdateVipLevel(const INetworkData& record);
  void ApplyRecord(const INetworkData& record);
  /// The server may have begun the next one, and then it has the last word.
  void EndSaleIfOver();

  void UpdateCurrentStore();
  void ReplaceSkin();
  void Connect(BaseCoinStore& skin);
  void CoinStoreTimedSaleExpiredHandler();

  TemplateCache<BaseCoinStore> templateLookup;
  Ref<BaseCoinStore> currentStoreView;
  std::optional<CoinStoreModel> storeModel;
  INetworkData defaultCoinStoreData;
  /// That of the last record. The model keeps an earlier record's, which would make a sale's skin outlast the sale.
  AssetId skinAsset;
  /// That of the current skin.
  AssetId shownAsset;
};

}  // namespace Pelzo::Casino
