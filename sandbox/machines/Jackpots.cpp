#include "sandbox/machines/Jackpots.h"

#include <algorithm>

namespace Pelzo::Sandbox {
namespace {

constexpr std::int64_t MillisecondsBetweenUpdates = 60'000;
constexpr std::size_t PlacesInTheBetSelector = 4;
// Each level has one of its own.
const std::string JackpotPopup = "casino_progressivejackpots/Popup_JackpotWin";
const std::string CasinoJackpotPopup = "casino_progressivejackpots/Popup_BigActionJackpot";

const char* TypeOf(const Pot& pot) { return pot.linked ? "Linked" : "Personal"; }
const char* TriggerOf(const Pot& pot) { return pot.casinoTriggered ? "CasinoTriggered" : "GameTriggered"; }
PlayerId KeeperOf(const Pot& pot, PlayerId player) { return pot.linked ? Nobody : player; }
std::string PotTopic(const Machine& machine, const std::string& level) { return "pot/" + machine.Id() + "/" + level; }

}  // namespace

Jackpots::Jackpots(House& house, const Catalogue& catalogue) : house(house), catalogue(catalogue) {
  house.Authenticated += {this, &Jackpots::PushValues};
  house.MachineEntered += {this, &Jackpots::OfferBets};
  house.Ticked += {this, &Jackpots::PushValuesIfDue};
}

Pots Jackpots::PotsOf(PlayerId player, const Machine& machine) {
  Pots pots = machine.EmptyPots();
  for (auto& [level, pot] : pots) {
    const Json kept = house.memory.Recall(KeeperOf(pot, player), PotTopic(machine, level));
    if (kept.empty()) Restart(player, machine, level);
    pot.spins = kept.value("spins", 0);
    // After the clock was set back, a pot stands at its seed and not below it.
    pot.hours = std::max(0.0, static_cast<double>(house.clock() - kept.value("since", house.clock())) / Hour);
  }
  return pots;
}

void Jackpots::Feed(Call& call, const Machine& machine) {
  bool grew = false;
  for (const auto& [level, pot] : PotsOf(call.player, machine)) {
    if (pot.linked) continue;
    Restart(call.player, machine, level, pot.spins + 1);
    grew = true;
  }
  if (grew) call.pushesBeforeReply.push_back(Update(call.player, {&machine}));
}

void Jackpots::Settle(Call& call, const Spin& spin) {
  for (const auto& [level, coins] : spin.hits) Restart(call.player, spin.machine, level);
  if (!spin.wonByAnother.empty()) AwardToAnother(call, spin.machine, spin.wonByAnother, spin.round.bet);
  if (!spin.hits.empty() || spin.EndsInJackpot()) Announce(call, spin);
}

void Jackpots::Announce(Call& call, const Spin& spin) {
  Json hit = house.Sample("pushes/JackpotHit");
  Json& data = hit["data"];
  if (!spin.EndsInJackpot()) {
    // The game celebrates it, and the round's end tells of all that was won.
    data.update(HitData(spin.machine, spin.hits));
    data["suppressPopup"] = true;
    call.pushesBeforeReply.push_back(hit);
    return;
  }
  const auto& jackpots = spin.round.jackpots;
  data.update(HitData(spin.machine, jackpots));
  for (Json& levels : data["byTrigger"]) {
    for (const auto& [level, record] : levels.items()) {
      // The client has reset its counter already when an earlier spin has won it.
      if (!spin.hits.contains(level)) record.erase("betStopResets");
    }
  }
  const auto& [greatest, coins] = *std::ranges::max_element(jackpots, {}, [](const auto& each) { return each.second; });
  // It tells the sum of several, so it cannot bear the name of one.
  data["assetId"] =
      (spin.casinoPrize > 0 ? CasinoJackpotPopup : JackpotPopup) + (jackpots.size() > 1 ? "" : "_" + greatest);
  house.JackpotHit(call, data);
  house.events.PushBeforeReply(call, hit);
}

void Jackpots::AwardToAnother(Call& call, const Machine& machine, const std::string& level, const Bet& bet) {
  const auto coins = static_cast<std::int64_t>(PotsOf(Nobody, machine).at(level).Bets() * bet.total);
  Restart(Nobody, machine, level);
  Json news = house.Sample("pushes/ProgressiveJackpotWinner");
  news["data"].update(HitData(machine, {{level, coins}}));
  call.Push(news);
}

/// The choice is between the lowest bet, which cannot win them, the lowest that can, and the highest that the player
/// can pay.
void Jackpots::OfferBets(Call& call, const std::string& machineId) {
  const Machine& machine = catalogue.at(machineId);
  if (!call.data.value("casinoProgressiveActive", false) || At(call.data, "lastSpin.NextLocation.UseSameBet") == true)
    return;
  const Json& stops = house.rules.at("bets");
  const Json player = house.players.Record(call.player);
  std::vector<Json> offered;
  for (int stop = 0; stop < std::ssize(stops) && stops[stop].at("level") <= player.at("level"); ++stop) {
    const Bet bet{stop, stops[stop]["coins"]};
    if (stop > 0 && (!machine.IsEligible(bet) || machine.WagerOf(bet) > player.at("coins"))) continue;
    if (offered.size() == PlacesInTheBetSelector) offered.erase(offered.begin() + 2);
    offered.push_back({{"index", stop}, {"totalWager", bet.total}});
  }
  if (offered.size() == 1) return;
  Json event = house.Sample("events/TriggerProgressiveBetSelectorPopup");
  event["data"].update({{"bonusBetPremium", machine.File().at("premium")}, {"betStops", offered}});
  house.events.Push(call, event);
}

void Jackpots::PushValues(Call& call) {
  std::vector<const Machine*> machines;
  for (const auto& [id, machine] : catalogue) {
    if (!machine.EmptyPots().empty()) machines.push_back(&machine);
  }
  house.memory.Keep(call.player, "jackpots", {{"told", house.clock()}});
  if (!machines.empty()) call.Push(Update(call.player, machines));
}

void Jackpots::PushValuesIfDue(Call& call) {
  const std::int64_t told = house.memory.Recall(call.player, "jackpots").value("told", std::int64_t{0});
  const std::int64_t won = house.memory.Recall(Nobody, "jackpots").value("won", std::int64_t{0});
  if (won >= told || house.clock() - told >= MillisecondsBetweenUpdates) PushValues(call);
}

Json Jackpots::Update(PlayerId player, const std::vector<const Machine*>& machines) {
  Json state;
  for (const Machine* machine : machines) {
    for (const auto& [level, pot] : PotsOf(player, *machine)) {
      state[machine->Id()][TriggerOf(pot)]["levels"][level] = {
          {"type", TypeOf(pot)},
          {"mechanism", pot.overlay ? "Overlay" : "Standard"},
          {"amountByBetStop", ByBetStop(pot.Bets())},
          {"growthPerHourByBetStop", ByBetStop(pot.GrowthPerHour())}};
    }
  }
  return {{"type", "UPDATE"}, {"command", "ProgressiveJackpotUpdate"}, {"data", {{"currentState", state}}}};
}

Json Jackpots::HitData(const Machine& machine, const std::map<std::string, std::int64_t>& hits) const {
  Json data = {{"machineId", machine.Id()}};
  for (const auto& [level, coins] : hits) {
    const Pot& pot = machine.EmptyPots().at(level);
    data["byTrigger"][TriggerOf(pot)][level] = {
        {"type", TypeOf(pot)}, {"amount", coins}, {"betStopResets", ByBetStop(pot.seed)}};
  }
  return data;
}

Json Jackpots::ByBetStop(double bets) const {
  Json amounts;
  for (const Json& stop : house.rules.at("bets")) {
    amounts.push_back(static_cast<std::int64_t>(bets * stop.at("coins").get<double>()));
  }
  return amounts;
}

void Jackpots::Restart(PlayerId player, const Machine& machine, const std::string& level, std::int64_t spins) {
  const PlayerId keeper = KeeperOf(machine.EmptyPots().at(level), player);
  house.memory.Keep(keeper, PotTopic(machine, level), {{"since", house.clock()}, {"spins", spins}});
  // Everybody else's counter still shows what has been won.
  if (keeper == Nobody) house.memory.Keep(Nobody, "jackpots", {{"won", house.clock()}});
}

}  // namespace Pelzo::Sandbox
