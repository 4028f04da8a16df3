#include "sandbox/levels/Levels.h"

namespace Pelzo::Sandbox {

Levels::Levels(House& house, const Catalogue& catalogue) : house(house), catalogue(catalogue) {
  house.LoggedIn += {this, &Levels::Configure};
  house.Authenticated += {this, &Levels::Announce};
  house.RoundEnded += {this, &Levels::GiveExperience};
}

void Levels::Configure(Call& call) { call.data["config"]["maxBetKapowUnlockLevel"] = rules.at("topBetDoublesFrom"); }

// A scenario may have set the level, or titles may have come since the record was written.
void Levels::Announce(Call& call) {
  WriteProgress(call.player, house.memory.Recall(call.player, "level").value("experience", 0));
  PushTopBet(call);
}

void Levels::GiveExperience(Call& call, const FinishedRound& round) {
  int level = LevelOf(call.player);
  int gained = rules.at("perSpin").get<int>() + round.betStop * rules.at("perHigherStop").get<int>();
  if (level >= rules.at("topBetDoublesFrom") && round.betStop == TopBetStopAt(level)) gained *= 2;
  house.ExperienceGained(call, gained);

  int experience = house.memory.Recall(call.player, "level").value("experience", 0) + gained;
  while (experience >= CostOfLeaving(level)) {
    experience -= CostOfLeaving(level);
    house.players.Amend(call.player, {{"level", ++level}});
    WriteProgress(call.player, experience);
    LevelUp(call, level);
  }
  WriteProgress(call.player, experience);
}

// These events are not stored: one that the client drops at Home would come back for ever, and hide its coins.
void Levels::LevelUp(Call& call, int level) {
  const Json rewards = RewardsOf(level);
  house.players.AddCoins(call.player, rewards["completionCoinReward"]);
  house.players.AddVipPoints(call.player, rewards["completionVIPReward"]);
  Json data = {{"endLevel", level},
               {"totalCoinRewards", rewards["completionCoinReward"]},
               {"totalVIPXPRewards", rewards["completionVIPReward"]}};
  if (rewards.contains("completionBetStopUnlocked")) {
    data["betStopUnlocked"] = rewards["completionBetStopUnlocked"];
    PushTopBet(call);
  }
  house.events.Push(call, {{"command", "LevelUp"}, {"data", data}});

  for (const Json& title : rewards["completionMachineUnlocked"]) {
    Json event = house.Sample("events/GameUnlocked");
    event["data"].update(title);
    house.events.Push(call, event);
  }
  house.LevelReached(call, level);
}

void Levels::WriteProgress(PlayerId player, int experience) {
  const int level = LevelOf(player);
  house.memory.Keep(player, "level", {{"experience", experience}});
  // A patch keeps what it doesn't name, and the next level may open no bet.
  Json nextLevel = RewardsOf(level + 1);
  nextLevel.emplace("completionBetStopUnlocked", nullptr);
  house.players.Amend(player, {{"levelProgress", std::min(1.0, static_cast<double>(experience) / CostOfLeaving(level))},
                               {"nextLevel", nextLevel}});
}

void Levels::PushTopBet(Call& call) {
  Json data = {{"index", TopBetStopAt(LevelOf(call.player))}, {"casinoMinBetIndices", Json::object()}};
  for (const auto& [id, machine] : catalogue) {
    if (machine.File().contains("overlayBetStop")) data["casinoMinBetIndices"][id] = machine.File()["overlayBetStop"];
  }
  call.Push({{"type", "UPDATE"}, {"command", "MaxBetStopUpdate"}, {"data", data}});
}

int Levels::LevelOf(PlayerId player) { return house.players.Record(player).at("level"); }

int Levels::TopBetStopAt(int level) const {
  const Json& stops = house.rules.at("bets");
  return std::count_if(stops.begin(), stops.end(), [&](const Json& stop) { return stop.at("level") <= level; }) - 1;
}

Json Levels::RewardsOf(int level) const {
  const std::int64_t coins = level * rules.at("coinsPerLevel").get<std::int64_t>();
  Json rewards = {{"completionCoinReward", std::max(coins, rules.at("leastCoins").get<std::int64_t>())},
                  {"completionVIPReward", rules.at("vipPoints")},
                  {"completionMachineUnlocked", Json::array()}};
  const Json& topBet = house.rules.at("bets").at(TopBetStopAt(level));
  if (topBet.at("level") == level) rewards["completionBetStopUnlocked"] = topBet.at("coins");
  for (const auto& [id, machine] : catalogue) {
    if (catalogue.UnlockLevelOf(id) != level) continue;
    rewards["completionMachineUnlocked"].push_back({{"type", "Slot"}, {"machineId", id}});
  }
  return rewards;
}

}  // namespace Pelzo::Sandbox
