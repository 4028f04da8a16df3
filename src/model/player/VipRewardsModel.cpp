/*
 * Reads the player's VIP standing and a table of benefits indexed by tier number. An update clears
 * the table, fills it with tiers without benefits and then overwrites those that the server
 * describes, so its entries may come in any order.
 */
#include "model/player/VipRewardsModel.h"

#include <algorithm>

#include "model/CheckedNumbers.h"

namespace Pelzo::Casino {

LevelDetailModel::LevelDetailModel(VIPTier::Tiers tier, const INetworkData& record)
    : VipLevel(tier),
      VipXpRequired(CheckedInt(record, "vipXPRequired", 1)),
      FriendsGifts(CheckedInt(record, "friendGiftBonus")),
      CoinPackages(CheckedInt(record, "coinPackagePercentExtra")),
      StatusPoints(CheckedInt(record, "vipXPPercentExtra")),
      FanPageGifts(CheckedInt(record, "fanPageGiftPercentExtra")),
      EmailGifts(CheckedInt(record, "emailGiftPercentExtra")),
      HourlyBonus(CheckedInt(record, "hourlyBonusPercentExtra")),
      DailyBonus(CheckedInt(record, "dailyBonusPercentExtra")),
      InviteBonus(CheckedInt(record, "invitePercentExtra")) {}

void VipRewardsModel::UpdateData(const INetworkData& record) {
  VipLevel = VIPTier::EvalTier(record.Text("vipLevel"));
  VipXp = CheckedInt(record, "vipXP");

  const INetworkData details = record["levelDetails"];
  LevelDetails.clear();
  if (!details.IsObject()) return;
  // One slot for each entry, seven at most: three entries make slots 0 to 2, for Bronze, Silver
  // and Gold.
  for (int tier = 0; tier < std::min(details.Size(), VIPTier::Count); ++tier) {
    LevelDetails.emplace_back(static_cast<VIPTier::Tiers>(tier), nullptr);
  }
  for (const INetworkData& detail : details) {
    const VIPTier::Tiers tier = VIPTier::EvalTier(detail.Name());
    // A tier numbered past the table is dropped, as Diamond, number 5, is when only three entries
    // came.
    if (const auto index = static_cast<std::size_t>(tier); index < LevelDetails.size())
      LevelDetails[index] = {tier, detail};
  }
}

}  // namespace Pelzo::Casino
