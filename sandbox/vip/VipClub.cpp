#include "sandbox/vip/VipClub.h"

namespace Pelzo::Sandbox {

// The tick finds the points that came in any other way.
VipClub::VipClub(House& house, Store& store) : house(house) {
  house.LoggedIn += {this, &VipClub::TellStanding};
  house.LevelReached += {this, &VipClub::PromoteAfter<int>};
  store.Sold += {this, &VipClub::PromoteAfter<const Offer&>};
  house.Ticked += {this, &VipClub::PromoteIfDue};
}

void VipClub::TellStanding(Call& call) {
  const Json record = house.players.Record(call.player);
  call.data["vipRewards"].update({{"vipLevel", record.at("vipLevel")}, {"vipXP", record.value("vipXP", 0)}});
}

void VipClub::PromoteIfDue(Call& call) {
  const Json record = house.players.Record(call.player);
  std::string earned = record.at("vipLevel");
  for (const auto& [tier, benefits] : house.vipTiers.items()) {
    if (PointsFor(tier) > PointsFor(earned) && PointsFor(tier) <= record.value("vipXP", 0)) earned = tier;
  }
  if (record.at("vipLevel") == earned) return;

  house.players.Amend(call.player, {{"vipLevel", earned}});
  house.TierReached(call);
  Json event = house.Sample("events/VIPLevelUp");
  event["data"]["endLevel"] = earned;
  house.events.StoreAndPush(call, event);
}

}  // namespace Pelzo::Sandbox
