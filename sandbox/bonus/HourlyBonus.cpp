#include "sandbox/bonus/HourlyBonus.h"

#include <algorithm>

namespace Pelzo::Sandbox {

HourlyBonus::HourlyBonus(House& house, Store& store, Calendar& calendar, Thanks& thanks)
    : house(house), store(store), calendar(calendar), thanks(thanks) {
  house.commands.Add(
      {{"minigame/play/HourlyBonusMinigame", {.play = {this, &HourlyBonus::Collect}, .playedOnce = true}}});
  house.LoggedIn += {this, &HourlyBonus::PromiseAnew};
  calendar.Started += {this, &HourlyBonus::ShortenWait};
  store.Stocked += {this, &HourlyBonus::StockBooster};
}

// The first coins have always been due. The client takes 0 for no news.
std::int64_t HourlyBonus::DueTimeOf(PlayerId player) {
  return house.memory.Recall(player, "hourly").value("due", std::int64_t{1});
}

std::int64_t HourlyBonus::CoinsFor(PlayerId player) {
  const std::int64_t has = house.players.Record(player).at("coins");
  const Json& row = *std::ranges::find_if(
      rules.at("coins"), [&](const Json& each) { return !each.contains("below") || has < each["below"]; });
  const std::int64_t earned = row.at("coins").get<std::int64_t>() * thanks.PercentFor(player, Thanks::Hourly) / 100;
  return house.WithVipExtra(player, "hourlyBonusPercentExtra",
                            std::max(earned, rules.at("leastCoins").get<std::int64_t>()));
}

std::int64_t HourlyBonus::CoinsPromisedTo(PlayerId player) {
  const std::int64_t promised = house.memory.Recall(player, "hourly").value("promised", std::int64_t{0});
  const bool isNearlyOut = house.players.Record(player).at("coins") < CoinsFor(player);
  return promised == 0 || isNearlyOut || thanks.HasPlenty(player) ? Promise(player) : promised;
}

std::int64_t HourlyBonus::Promise(PlayerId player) {
  Json state = house.memory.Recall(player, "hourly");
  const std::int64_t coins = CoinsFor(player);
  if (coins <= state.value("promised", std::int64_t{0})) return state["promised"];
  state["promised"] = coins;
  house.memory.Keep(player, "hourly", state);
  return coins;
}

std::int64_t HourlyBonus::NextDueTime(PlayerId player) {
  const Json rush = calendar.Running(player, "BonusRush");
  return house.clock() + (rush.is_null() ? rules : rush).at("waitMinutes").get<int>() * Minute;
}

void HourlyBonus::PromiseAnew(Call& call) { Promise(call.player); }

void HourlyBonus::ComposeUpdate(Call& call, Json& data) {
  data = {{"collectTime", DueTimeOf(call.player)}, {"total", CoinsPromisedTo(call.player)}};
}

void HourlyBonus::Collect(Call& call) {
  if (house.clock() + EarlyClaim < DueTimeOf(call.player)) throw Refused("The hourly bonus is not due yet.");
  const std::int64_t coins = CoinsPromisedTo(call.player);
  thanks.Give(call.player, Thanks::Hourly, thanks.PercentFor(call.player, Thanks::Hourly));
  house.memory.Keep(call.player, "hourly", {{"due", NextDueTime(call.player)}});
  house.players.AddCoins(call.player, coins);
  call.data["delivered"] = {{"total", coins}};
  call.data["player"] = house.players.CurrentRecord(call.player);
  update.PushIfChanged(call);
}

void HourlyBonus::ShortenWait(Call& call, const Json&) {
  Json state = house.memory.Recall(call.player, "hourly");
  state["due"] = std::min(DueTimeOf(call.player), NextDueTime(call.player));
  house.memory.Keep(call.player, "hourly", state);
}

void HourlyBonus::StockBooster(Call& call, Json& data) {
  if (!rules.contains("booster")) return;
  const std::int64_t coins = house.WithVipExtra(call.player, "coinPackagePercentExtra", At(rules, "booster.coins"));
  const Offer booster{
      .id = "booster", .price = At(rules, "booster.price"), .coins = coins, .event = "PurchaseHourlyBonus"};
  data["hourlyBonus"] = store.offers.Make(call.player, booster);
}

}  // namespace Pelzo::Sandbox
