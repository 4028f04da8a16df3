#pragma once

#include "model/player/VIPTier.h"
#include "toolkit/offers/OfferPopup.h"

namespace Pelzo::Casino {

/// One package at a lower price, for a limited time: the "dealButton" of a store update.
struct DealRecord {
  explicit DealRecord(const INetworkData& record);

  AssetId Asset;
  std::int64_t ExpiryTime;
  std::string PromoText;
  ProductRecord Product;
};

class GenericDeal : public OfferPopup {
 public:
  static void Describe(Description<GenericDeal>& d);

  virtual void SetData(const DealRecord& deal);
  void SetVipLevel(VIPTier::Tiers tier);

 private:
  void ShowPromoText(std::string_view text);

  Ref<OfferView> offer;
  /// The first two words of the promotion's text: "150%" and "MORE".
  PatternText BonusPercentText, BonusPercentSuffixText;
  /// A badge for each tier.
  std::vector<Ref<Object>> Vips;
};

/// It counts down, and hides when the deal ends.
class TimedDeal : public GenericDeal {
 public:
  void SetData(const DealRecord& deal) override;
};

}  // namespace Pelzo::Casino
