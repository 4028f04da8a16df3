#include "sandbox/store/PowerUp.h"

#include <algorithm>

namespace Pelzo::Sandbox {

PowerUp::PowerUp(House& house, Store& store) : store(store), rules(house.rules.at("powerUp")) {
  house.JackpotHit += {this, &PowerUp::AddOffer};
}

void PowerUp::AddOffer(Call& call, Json& hit) {
  std::int64_t won = 0;
  for (const Json& level : At(hit, "byTrigger.CasinoTriggered")) won += level.at("amount").get<std::int64_t>();
  const std::vector<Offer> packages = store.Packages(call.player);
  const auto package = std::ranges::find(packages, TextAt(rules, "package"), &Offer::id);
  // Fewer coins than were won would be no power-up.
  if (package == packages.end() || won < rules.at("fromCoins") || won > package->coins) return;
  hit["jackpotPowerUp"] = {{"assetId", rules.at("assetId")}, {"product", store.offers.Make(call.player, *package)}};
}

}  // namespace Pelzo::Sandbox
