#pragma once

#include "casino/store/coinstore/CoinStoreVIPStrip.h"
#include "casino/store/coinstore/StoreBundles.h"
#include "casino/store/stickers/StickerCard.h"
#include "model/store/CoinStoreModel.h"
#include "toolkit/offers/OfferPopup.h"

namespace Pelzo::Casino {

/// One look of the coin store. The skins differ only in the parts that their templates give: a clock, a promotion's
/// text, the goodie bag's percentage.
class BaseCoinStore : public OfferPopup {
 public:
  static void Describe(Description<BaseCoinStore>& d);

  Event<> CoinStoreRedeemGiftCardEvent;
  Event<const std::string&> OnFreeCoinsOffer;
  Event<> SaleExpiredEvent;
  Event<> StickerCardExpiredEvent;

  /// The type of store that it was last filled for.
  const std::string& Type() const { return type; }

  void UpdateBundles(const CoinStoreModel& model);
  void UpdateVIPTier(const CoinStoreModel& model) { VIPTierStrip->SetTier(model.VipLevel); }
  void UpdateStickerCard(const CoinStoreModel& model);

 protected:
  void TimeExpiredEventHandler() override { SaleExpiredEvent(); }
  void StartStep() override;

 private:
  void ProcessBundles(const std::vector<INetworkData>& inventory);
  void InitStickerCard(const AssetId& asset);
  void StickerCardTimeExpiredHandler();

  std::vector<Ref<StoreBundleDefault>> bundles;
  Ref<CoinStoreVIPStrip> VIPTierStrip;
  Ref<Object> StickerCardContainer;
  Ref<Pressable> RedeemGiftCard;
  /// Switched on once there are packages beside it.
  Ref<Object> DefaultArt;
  /// For the store's "promoText".
  PatternText BonusPercentTextField;
  /// A glyph field, in which "G" is the goodie bag.
  PatternText BonusPercentText;

  Ref<StickerCard> stickerCard;
  std::string type;
};

class CoinStoreDefault : public BaseCoinStore {};
class CoinStore2XSale : public BaseCoinStore {};
class CoinStore3XSale : public BaseCoinStore {};
class CoinStore4XSale : public BaseCoinStore {};
class CoinStore5XSale : public BaseCoinStore {};
class CoinStoreUpTo4XSale : public BaseCoinStore {};
class CoinStoreBonusSale : public BaseCoinStore {};
class CoinStoreBOGO : public BaseCoinStore {};
class CoinStoreTimedSale : public BaseCoinStore {};
class CoinStoreGoodieBag : public CoinStoreTimedSale {};

}  // namespace Pelzo::Casino
