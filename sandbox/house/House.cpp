#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

House::House(const std::filesystem::path& databaseFile, Clock computer, Scenario scenario)
    : scenario(std::move(scenario)), database(databaseFile), time(std::move(computer), memory) {}

std::int64_t House::WithVipExtra(PlayerId player, const char* benefit, std::int64_t amount) {
  const Json& percent = At(At(vipTiers, TextAt(players.Record(player), "vipLevel")), benefit);
  return percent.is_number() ? amount + amount * percent.get<int>() / 100 : amount;
}

}  // namespace Pelzo::Sandbox
