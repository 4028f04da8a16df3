/*
 * Shows one tier's art and its number of extra coins, for the tier in the model or the one that a
 * level-up event reports. The event's tier goes into the model first, so both agree from then on.
 */
#include "casino/vip/VipStatusUpgrade.h"

#include "model/events/AccountEvents.h"
#include "toolkit/widgets/ShowOnly.h"

namespace Pelzo::Casino {

PELZO_REGISTER(VipStatusUpgrade);

void VipStatusUpgrade::Describe(Description<VipStatusUpgrade>& d) {
  d.Base<SharePopupCTAComponent>()
      .Field("vips", &VipStatusUpgrade::vips)
      .Field("MoreCoinsText", &VipStatusUpgrade::MoreCoinsText);
}

void VipStatusUpgrade::SetVipRewardsData(VipRewardsModel* model) {
  vipRewardsData = model;
  if (model) ShowTier(model->VipLevel);
}

void VipStatusUpgrade::SetData(const IEventData& data) {
  SharePopupCTAComponent::SetData(data);
  const VIPTier::Tiers tier = data.As<VIPLevelUpEvent>().EndLevel;
  if (vipRewardsData) vipRewardsData->VipLevel = tier;
  ShowTier(tier);
}

void VipStatusUpgrade::ShowTier(VIPTier::Tiers tier) {
  const int index = static_cast<int>(tier);
  ShowOnly(vips, index);
  // Without a model, or for a tier past its details, the text is cleared: with 5 details, index 5
  // has none.
  if (!vipRewardsData || index >= std::ssize(vipRewardsData->LevelDetails)) return MoreCoinsText.Clear();
  MoreCoinsText.Set(std::to_string(vipRewardsData->LevelDetails[index].CoinPackages));
}

}  // namespace Pelzo::Casino
