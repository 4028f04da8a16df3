#include "casino/model/player/VipRewardsModel.h"

#include <algorithm>

namespace Pelzo::Casino {

LevelDetailModel::LevelDetailModel(VIPTier::Tiers tier, const INetworkData& record)
    : VipLevel(tier),
      VipXpRequired(record.Int("vipXPRequired", 1)),
      FriendsGifts(record.Int("friendGiftBonus")),
      CoinPackages(record.Int("coinPackagePercentExtra")),
      StatusPoints(record.Int("vipXPPercentExtra")),
      FanPageGifts(record.Int("fanPageGiftPercentExtra")),
      EmailGifts(record.Int("emailGiftPercentExtra")),
      HourlyBonus(record.Int("hourlyBonusPercentExtra")),
      DailyBonus(record.Int("dailyBonusPercentExtra")),
      InviteBonus(record.Int("invitePercentExtra")) {}

void VipRewardsModel::UpdateData(const INetworkData& record) {
  VipLevel = VIPTier::EvalTier(record.Text("vipLevel"));
  VipXp = record.Int("vipXP");

  const INetworkData details = record["levelDetails"];
  LevelDetails.clear();
  if (!details.IsObject()) return;
  for (int tier = 0; tier < std::min(details.Size(), VIPTier::Count); ++tier) {
    LevelDetails.emplace_back(static_cast<VIPTier::Tiers>(tier), nullptr);
  }
  for (const INetworkData& detail : details) {
    const VIPTier::Tiers tier = VIPTier::EvalTier(detail.Name());
    if (const auto index = static_cast<std::size_t>(tier); index < LevelDetails.size())
      LevelDetails[index] = {tier, detail};
  }
}

}  // namespace Pelzo::Casino
