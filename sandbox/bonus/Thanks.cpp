#include "sandbox/bonus/Thanks.h"

#include <algorithm>

namespace Pelzo::Sandbox {
namespace {

constexpr auto ThanksTopic = "thanks";

}  // namespace

Thanks::Thanks(House& house, Store& store) : house(house) {
  house.RoundEnded += {this, &Thanks::CountStake};
  store.Sold += {this, &Thanks::CountPurchase};
}

bool Thanks::HasPlenty(PlayerId player) {
  const std::int64_t coins = house.players.Record(player).at("coins");
  return coins - StateOf(player)["bought"].get<std::int64_t>() >= rules.at("plenty");
}

int Thanks::PercentFor(PlayerId player, Kind kind) {
  if (!HasPlenty(player)) return 100;
  const std::int64_t staked = StateOf(player)["staked"][kind];
  // What comes but once a day must not fail to come to who has played a little.
  const int least = kind != Hourly && staked > 0 ? 1 : 0;
  return 10 * std::clamp(static_cast<int>(10 * staked / stakesForAll), least, 10);
}

void Thanks::Give(PlayerId player, Kind kind, int percent) {
  if (!HasPlenty(player)) return;
  Json state = StateOf(player);
  const std::int64_t staked = state["staked"][kind];
  state["staked"][kind] = std::max<std::int64_t>(0, staked - stakesForAll * percent / 100);
  house.memory.Keep(player, ThanksTopic, state);
}

// Who has played a lot is thanked for it some more times, but not for ever.
void Thanks::CountStake(Call& call, const FinishedRound& round) {
  Json state = StateOf(call.player);
  const std::int64_t most = rules.at("mostTimes").get<int>() * stakesForAll;
  for (Json& staked : state["staked"]) staked = std::min(most, staked.get<std::int64_t>() + round.wager);
  // They lose their own coins before those that they bought.
  const std::int64_t coins = house.players.Record(call.player).at("coins");
  state["bought"] = std::min(coins, state["bought"].get<std::int64_t>());
  house.memory.Keep(call.player, ThanksTopic, state);
}

void Thanks::CountPurchase(Call& call, const Offer& offer) {
  Json state = StateOf(call.player);
  state["bought"] = state["bought"].get<std::int64_t>() + offer.coins + offer.extraCoins;
  house.memory.Keep(call.player, ThanksTopic, state);
}

Json Thanks::StateOf(PlayerId player) {
  Json state = {{"staked", {0, 0, 0}}, {"bought", 0}};
  state.update(house.memory.Recall(player, ThanksTopic));
  return state;
}

}  // namespace Pelzo::Sandbox
