#include "sandbox/machines/Machines.h"

namespace Pelzo::Sandbox {
namespace {

constexpr auto BetTopic = "bet";
/// The last round that was played anywhere, until the player leaves its title.
constexpr auto RoundTopic = "round";

/// What a newcomer finds on the reels. The client alone would draw any window, also one with a win that nobody pays.
Json OpeningSpin(const Machine& machine, const Bet& bet) {
  std::mt19937_64 own;  // The house's chance stays as it is, and every newcomer finds the same.
  Chance chance(own);
  const Round round{.bet = bet, .script = Json::parse(R"([{"is": "!win !feature !jackpot"}])")};
  return machine.Play(round, Json::object(), machine.EmptyPots(), chance).Result();
}

std::string SeatTopic(const Machine& machine) { return "seat/" + machine.Id(); }

/// Requests write the keys in lower case, and an empty object clears it.
void NotePowerHit(Json& seat, const Call& call) {
  const Json& sent = At(call.params, "powerHitData");
  if (!sent.is_object()) return;
  if (sent.empty()) seat.erase("powerHit");
  if (sent.contains("state")) seat["powerHit"]["State"] = call.Count("powerHitData.state");
  if (sent.contains("iterations")) seat["powerHit"]["Iterations"] = call.Count("powerHitData.iterations");
}

}  // namespace

Machines::Machines(House& house, const Catalogue& catalogue, Jackpots& jackpots)
    : house(house), catalogue(catalogue), jackpots(jackpots) {
  const bool real = !AreMadeUp();
  const Command spin{.play = {this, real ? &Machines::Play : &Machines::PlayMadeUpMachine}, .playedOnce = true};
  house.commands.Add({
      {"machine/info", {.play = real ? Handler<>(this, &Machines::Enter) : Handler<>()}},
      {"machine/powerHitData/set", {.play = real ? Handler<>(this, &Machines::SetPowerHit) : Handler<>()}},
      {"machine/exit", {.play = {this, &Machines::Exit}}},
      {"machine/spin", spin},
      {"machine/spin/cheat", spin},
  });
}

void Machines::Enter(Call& call) {
  const Machine& machine = MachineOf(call);
  const Json seat = house.memory.Recall(call.player, SeatTopic(machine));
  const Round round = Round::Restore(At(seat, "round"));
  Json info = machine.Info();
  info["BetStops"] = BetStopsOf(machine);
  // The dash then shows the bet at which the bonus goes on.
  info["DefaultBetStop"] = round.open ? round.bet.stop : UsualStopOf(call.player, machine);
  if (seat.contains("powerHit")) info["PowerHitData"] = seat["powerHit"];

  call.data = {{"machineId", machine.Id()}, {"machineInfo", info}};
  call.data.merge_patch(machine.File().value("info", Json::object()));
  call.data["lastSpin"] =
      seat.contains("lastSpin") ? seat["lastSpin"] : OpeningSpin(machine, {0, house.rules.at("bets")[0].at("coins")});
  // Who was cut off may not have seen it.
  const Json cutOff = house.memory.Recall(call.player, RoundTopic);
  if (TextAt(cutOff, "machineId") == machine.Id()) call.data["roundWinnings"] = cutOff["won"];
  if (round.open) house.events.Hold(call.player);
  house.MachineEntered(call, machine.Id());
  call.data["player"] = house.players.CurrentRecord(call.player);
}

void Machines::Exit(Call& call) {
  house.memory.Keep(call.player, RoundTopic, Json::object());
  house.events.Release(call);
  house.MachineLeft(call);
  call.data["player"] = house.players.CurrentRecord(call.player);
}

void Machines::Play(Call& call) {
  const Machine& machine = MachineOf(call);
  Json seat = house.memory.Recall(call.player, SeatTopic(machine));
  Round round = Round::Restore(At(seat, "round"));
  if (!round.open) round = StartRound(call, machine);

  Chance chance(house.random);
  const Pots pots = jackpots.PotsOf(call.player, machine);
  const Spin spin = machine.Play(round, call.params, pots, chance);
  house.players.AddCoins(call.player, spin.payout);
  jackpots.Settle(call, spin);

  Json result = spin.Result();
  // The client counts each request's own win, and after a bonus the round's sum.
  result["PresentationEffects"] = {
      {"WinThreshold", 1 + TiersOf(spin.Total(), spin.hasJackpot, spin.round.bet).size()},
      {"RoundWinThreshold", 1 + TiersOf(spin.round.won, spin.round.hasJackpot, spin.round.bet).size()}};
  // A power hit belongs to the place of the last spin. The client may have been cut off before it said that it is over.
  if (spin.paid || At(seat, "lastSpin.Location") != result["Location"]) seat.erase("powerHit");
  NotePowerHit(seat, call);
  seat["lastSpin"] = call.data["spinResult"] = result;
  seat["round"] = spin.round.Stored();
  house.memory.Keep(call.player, SeatTopic(machine), seat);
  house.memory.Keep(call.player, RoundTopic, {{"machineId", machine.Id()}, {"won", spin.round.won}});

  if (spin.round.open) {
    house.events.Hold(call.player);
  } else {
    EndRound(call, spin);
  }
  call.data["player"] = house.players.CurrentRecord(call.player);
}

void Machines::SetPowerHit(Call& call) {
  const std::string topic = SeatTopic(MachineOf(call));
  Json seat = house.memory.Recall(call.player, topic);
  NotePowerHit(seat, call);
  house.memory.Keep(call.player, topic, seat);
}

// Tests of the link and of the lobby play games that have no file. These take the bet and never win.
void Machines::PlayMadeUpMachine(Call& call) {
  if (call.params.contains("BetInformation")) {
    const std::int64_t wager = call.Count("BetInformation.CreditsPerLine") * call.Count("BetInformation.LinesPlayed");
    house.players.AddCoins(call.player, -wager);
  }
  call.data = house.Sample("replies/spin")["data"];
  call.data["player"] = house.players.CurrentRecord(call.player);
}

const Machine& Machines::MachineOf(const Call& call) {
  const auto found = catalogue.find(call.Text("machineId"));
  if (found == catalogue.end()) throw Refused("The machine is not known.");
  const bool reached = house.players.Record(call.player).at("level") >= catalogue.UnlockLevelOf(found->first);
  if (!reached && !house.isOpenToAll(call.player, found->first)) throw Refused("The machine is locked.");
  return found->second;
}

Bet Machines::BetOf(const Call& call) {
  const Json& stops = house.rules.at("bets");
  const std::int64_t stop = call.Count("BetInformation.BetStopIndex");
  if (stop >= std::ssize(stops) || house.players.Record(call.player).at("level") < stops[stop].at("level")) {
    throw Refused("The bet is locked.");
  }
  return {static_cast<int>(stop), stops[stop].at("coins")};
}

int Machines::UsualStopOf(PlayerId player, const Machine& machine) const {
  // The player chooses the bet in a popup there, and the dash keeps its own until then.
  if (At(machine.File(), "info.casinoProgressiveActive") == true) return 0;
  const Json& stops = house.rules.at("bets");
  const Json record = house.players.Record(player);
  const auto isOpen = [&](int stop) {
    return record.at("level") >= stops[stop].at("level") &&
           record.at("coins") >= machine.WagerOf({stop, stops[stop].at("coins")});
  };
  int stop = std::min<int>(house.memory.Recall(player, BetTopic).value("stop", 0), std::ssize(stops) - 1);
  while (stop > 0 && !isOpen(stop)) --stop;
  return stop;
}

Round Machines::StartRound(Call& call, const Machine& machine) {
  Round round{.bet = BetOf(call)};
  house.players.AddCoins(call.player, -machine.WagerOf(round.bet));
  house.memory.Keep(call.player, BetTopic, {{"stop", round.bet.stop}});
  if (call.params.contains("cheatCode")) {
    round.script = machine.Cheat(call.Count("cheatCode"));
    if (round.script.is_null()) throw Refused("The cheat is not known.");
  }
  jackpots.Feed(call, machine);
  return round;
}

void Machines::EndRound(Call& call, const Spin& spin) {
  house.events.Release(call);
  Celebrate(call, spin);
  const Round& round = spin.round;
  const bool endedOffReels = !spin.reels && spin.location.scene != Location().scene;
  house.RoundEnded(call,
                   {spin.machine.Id(), round.bet.stop, spin.machine.WagerOf(round.bet), round.won, endedOffReels});
}

void Machines::Celebrate(Call& call, const Spin& spin) {
  // The hit has its popup.
  if (spin.EndsInJackpot()) return;
  const Round& round = spin.round;
  const std::vector<Json> tiers = TiersOf(round.won, round.hasJackpot, round.bet);
  if (!tiers.empty() && tiers.back().contains("popup")) {
    Json event = house.Sample("events/BigWinEvent");
    event["data"].update({{"type", tiers.back()["popup"]}, {"amountWon", round.won}});
    house.events.Push(call, event);
  } else if (!spin.paid && At(house.players.Record(call.player), "alreadyMerged") == true) {
    house.events.Push(call, house.Sample("events/TriggerBonusGameSharePopup"));
  }
}

Json Machines::BetStopsOf(const Machine& machine) const {
  Json stops;
  for (const Json& stop : house.rules.at("bets")) {
    const std::int64_t coins = stop.at("coins");
    stops.push_back({{"perLine", coins / machine.LineCount()}, {"level", stop.at("level")}, {"totalWager", coins}});
  }
  return stops;
}

std::vector<Json> Machines::TiersOf(std::int64_t won, bool withJackpot, const Bet& bet) const {
  if (withJackpot) won = std::max(won, house.rules.at("jackpotRatesAsBets").get<int>() * bet.total);
  std::vector<Json> reached;
  std::ranges::copy_if(house.rules.at("winTiers"), std::back_inserter(reached),
                       [&](const Json& tier) { return won >= tier.at("bets").get<int>() * bet.total; });
  return reached;
}

}  // namespace Pelzo::Sandbox
