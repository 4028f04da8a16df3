#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

House::House(const std::filesystem::path& databaseFile, Clock clock, Scenario scenario)
    : clock(std::move(clock)), scenario(std::move(scenario)), database(databaseFile) {}

std::int64_t House::WithVipExtra(PlayerId player, const char* benefit, std::int64_t amount) {
  const Json& percent = At(At(vipTiers, TextAt(players.Record(player), "vipLevel")), benefit);
  return percent.is_number() ? amount + amount * percent.get<int>() / 100 : amount;
}

std::int64_t House::TodayOf(PlayerId player) {
  const std::int64_t day = clock() / Day;
  const std::int64_t latest = memory.Recall(player, "today").value("day", std::int64_t{-1});
  if (day > latest) memory.Keep(player, "today", {{"day", day}});
  return std::max(day, latest);
}

}  // namespace Pelzo::Sandbox
