/*
 * Joins the house's experience hook and changes the gained amount in place while the calendar runs
 * the promotion.
 */
#include "sandbox/promotions/ExperienceBooster.h"

namespace Pelzo::Sandbox {

ExperienceBooster::ExperienceBooster(House& house, Calendar& calendar) : house(house), calendar(calendar) {
  house.ExperienceGained += {this, &ExperienceBooster::Boost};
}

void ExperienceBooster::ComposeUpdate(Call& call, Json& data) {
  const Json promotion = calendar.Running(call.player, "ExperienceBooster");
  if (!promotion.is_null()) data = {{"expiryTime", promotion["expiryTime"]}};
}

void ExperienceBooster::Boost(Call& call, int& experience) {
  // At level 7 a gain of 50 becomes 100, while at level 8 it stays 50.
  const bool isOddLevel = house.players.Record(call.player).at("level").get<int>() % 2 == 1;
  if (isOddLevel && !calendar.Running(call.player, "ExperienceBooster").is_null()) experience *= 2;
}

}  // namespace Pelzo::Sandbox
