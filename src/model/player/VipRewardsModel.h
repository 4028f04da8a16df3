#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

/// What one VIP tier takes and gives.
struct LevelDetailModel {
  LevelDetailModel(VIPTier::Tiers tier, const INetworkData& record);

  VIPTier::Tiers VipLevel;
  int VipXpRequired;
  int FriendsGifts;

  // Extras, in percent.
  int CoinPackages;
  int StatusPoints;
  int FanPageGifts;
  int EmailGifts;
  int HourlyBonus;
  int DailyBonus;
  int InviteBonus;
};

/// The player's VIP standing, with the benefits of every tier.
struct VipRewardsModel : IDataUpdate {
  /// Takes a "vipRewards" record, which replaces everything. Throws `NetworkDataError` for an unreadable number.
  void UpdateData(const INetworkData& record) override;

  VIPTier::Tiers VipLevel = VIPTier::Tiers::Bronze;
  int VipXp = 0;
  /// By tier number, and as long as the server's list. A tier that the list skips has no benefits.
  std::vector<LevelDetailModel> LevelDetails;
};

}  // namespace Pelzo::Casino
