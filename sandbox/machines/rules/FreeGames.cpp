/*
 * A run of free games lives in the round's notes, where Award starts it and Play counts each game,
 * adds its win and leaves the scene when none remain. Arrange sets the multiplier beforehand, so
 * it reads the count of games used before this one is added.
 */
#include "sandbox/machines/rules/FreeGames.h"

namespace Pelzo::Sandbox {
namespace {

Json& RunOf(Spin& spin) { return spin.round.notes["FreeGames"]; }

void Raise(Json& number, std::int64_t more) { number = number.get<std::int64_t>() + more; }

}  // namespace

FreeGames::FreeGames(const Entry& entry)
    : retrigger(entry.value("retrigger", 0)), multipliers(entry.value("multipliers", std::vector{1})) {
  if (entry.contains("trigger")) {
    trigger.emplace(entry["trigger"]);
    games = entry.at("games");
  }
  if (retrigger > 0) most = entry.at("most");
}

void FreeGames::Award(Spin& spin, int games, std::int64_t headStart) {
  // The wins are deferred first, since the run copies the deferred sum as its base win. Any
  // earlier run in the notes is replaced.
  spin.DeferWins();
  spin.prize += headStart;
  spin.round.at = Home;
  RunOf(spin) = {{"awarded", games}, {"used", 0}, {"baseWin", spin.round.deferred}, {"won", headStart}};
}

void FreeGames::Arrange(Spin& spin) const {
  if (spin.location == Home) spin.multiplier = MultiplierOf(RunOf(spin)["used"], spin.chance);
}

void FreeGames::Play(Spin& spin) const {
  if (spin.paid && trigger && trigger->Fire(spin, "FreeGames")) {
    spin.Trigger("FreeGames", Home);
    Award(spin, games);
  }
  if (spin.location != Home) {
    // The spin that starts a run reports it with no game used, also when another rule called
    // Award.
    if (spin.round.at == Home) Report(spin, 0);
    return;
  }
  const int added = Retrigger(spin);
  Json& run = RunOf(spin);
  Raise(run["awarded"], added);
  Raise(run["used"], 1);
  Raise(run["won"], spin.Total());
  // Added games are counted before this test, so a retrigger in the last game keeps the run going:
  // 10 used of 10 would end it, 10 of 15 does not.
  if (run["used"] == run["awarded"]) spin.round.at = {};
  Report(spin, added);
}

int FreeGames::MultiplierOf(int, Chance& chance) const { return chance.OneOf(multipliers); }

int FreeGames::Retrigger(Spin& spin) const {
  // The cap cuts the last addition short: with 28 awarded, 5 to add and 30 at most, 2 are added.
  // At the cap the trigger is no longer asked.
  const int added = std::min(retrigger, most - RunOf(spin)["awarded"].get<int>());
  if (added <= 0 || !trigger->Fire(spin, "Retrigger")) return 0;
  spin.marks.insert("Retrigger");
  return added;
}

void FreeGames::Report(Spin& spin, int added) const {
  const Json& run = RunOf(spin);
  if (most > 0) spin.reply["MaxFreeGames"] = most;
  spin.reply["SpinResult"]["FreeGamesParameters"] = {
      {"FreeGamesAwarded", run["awarded"]},
      {"FreeGamesUsed", run["used"]},
      {"FreeGamesRemaining", run["awarded"].get<int>() - run["used"].get<int>()},
      {"AdditionalFreeGamesAwarded", added},
      {"TotalBaseGameWin", run["baseWin"]},
      {"TotalFreeGamesWin", run["won"]},
      {"FreeGamesMultiplier", spin.multiplier}};
}

}  // namespace Pelzo::Sandbox
