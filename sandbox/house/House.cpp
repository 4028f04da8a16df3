#include "sandbox/house/House.h"

#include <algorithm>

namespace Pelzo::Sandbox {

House::House(const std::filesystem::path& databaseFile, Clock computer, Scenario scenario)
    : scenario(std::move(scenario)), database(databaseFile), time(std::move(computer), memory) {}

std::int64_t House::WithVipExtra(PlayerId player, const char* benefit, std::int64_t amount) {
  const Json& percent = At(At(vipTiers, TextAt(players.Record(player), "vipLevel")), benefit);
  return percent.is_number() ? amount + amount * percent.get<int>() / 100 : amount;
}

const Json& House::FreeCoinsFor(PlayerId player) {
  const std::int64_t coins = players.Record(player).at("coins");
  return *std::ranges::find_if(rules.at("freeCoins"),
                               [&](const Json& row) { return !row.contains("below") || coins < row["below"]; });
}

}  // namespace Pelzo::Sandbox
