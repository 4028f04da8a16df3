#pragma once

#include <vector>

#include "casino/vip/DealDeadline.h"
#include "toolkit/popups/SharePopupCTAComponent.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// Celebrates a new VIP tier, and names the extra coins that it adds to a purchase.
class VipStatusUpgrade : public SharePopupCTAComponent, public IDataUpdate {
 public:
  static void Describe(Description<VipStatusUpgrade>& d);

  /// The casino model's own, or null. The popup writes each new tier into it.
  void SetVipRewardsData(VipRewardsModel* model);
  void SetData(const IEventData& data) override;
  void UpdateData(const INetworkData& message) override { deal.UpdateData(message); }
  bool HasDeal() const { return deal.IsRunning(); }

 private:
  void ShowTier(VIPTier::Tiers tier);

  /// The art of each tier, in their order.
  std::vector<Ref<Object>> vips;
  PatternText MoreCoinsText;
  DealDeadline deal;
  VipRewardsModel* vipRewardsData = nullptr;
};

}  // namespace Pelzo::Casino
