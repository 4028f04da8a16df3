/*
 * Acts once for each start of the promotion: it books the grant on the player's record, then
 * stores the event that tells of it.
 */
#include "sandbox/promotions/Welcome.h"

namespace Pelzo::Sandbox {

Welcome::Welcome(House& house, Calendar& calendar, OpenTitles& titles) : house(house), titles(titles) {
  calendar.Started += {this, &Welcome::Grant};
}

// The login that starts the promotion goes on to push all stored events.
void Welcome::Grant(Call& call, const Json& promotion) {
  if (TextAt(promotion, "kind") != "Welcome") return;
  const Json& grant = promotion.at("grant");
  house.players.AddCoins(call.player, grant.value("coins", std::int64_t{0}));
  house.players.AddVipPoints(call.player, grant.value("vipXP", 0));
  // Comes after the points, so that they count: with 300 points, 200 granted and a tier at 1,000,
  // Promote adds 500.
  if (grant.contains("vipLevel")) Promote(call.player, grant["vipLevel"]);
  if (grant.value("title", false)) titles.GiveNext(call.player);
  house.events.Store(call.player, {{"command", "WelcomeBonusPromo"}, {"data", grant}});
}

void Welcome::Promote(PlayerId player, const std::string& tier) {
  const int lacking =
      house.vipTiers.at(tier).at("vipXPRequired").get<int>() - house.players.Record(player).value("vipXP", 0);
  // Whoever has the points already keeps their tier, so a grant never lowers it.
  if (lacking <= 0) return;
  house.players.AddVipPoints(player, lacking);
  house.players.Amend(player, {{"vipLevel", tier}});
}

}  // namespace Pelzo::Sandbox
