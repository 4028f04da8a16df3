/*
 * Works out the sums, jackpots and reply of one request. Trigger, TakeJackpot and DeferWins change
 * the spin while a draw is being evaluated; EndsInJackpot and Result need the round as the machine
 * has settled it.
 */
#include "sandbox/machines/maths/Spin.h"

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {
namespace {

Json Written(const Location& location) { return {{"Scene", location.scene}, {"Game", location.game}}; }

Json Written(const Win& win) {
  Json written = {{"WinType", win.kind},    {"WinName", win.name},    {"Amount", win.Amount()},
                  {"BasePay", win.basePay}, {"Mult", win.multiplier}, {"Locations", win.cells}};
  if (!win.jackpot.empty()) written["ProgressiveLevelName"] = win.jackpot;
  return written;
}

Json Winnings(const Spin& spin) {
  Json onLines = Json::object(), scattered = Json::object();
  for (const Win& win : spin.wins) {
    const bool onLine = win.kind == Win::Kind::Line;
    const std::string key = std::to_string(onLine ? win.line : scattered.size());
    (onLine ? onLines : scattered)[key] = Written(win);
  }
  return {{"Total", spin.Total()}, {"PaylineWins", onLines}, {"ScatterWins", scattered}};
}

}  // namespace

std::int64_t Spin::LineBet() const { return round.bet.total / machine.LineCount(); }

std::int64_t Spin::Total() const {
  std::int64_t total = prize;
  for (const Win& win : wins) total += win.Amount();
  return total;
}

bool Spin::EndsInJackpot() const {
  if (round.open || round.jackpots.empty() || location.scene == "FreeGames") return false;
  std::int64_t jackpots = 0;
  for (const auto& [level, coins] : round.jackpots) jackpots += coins;
  // The casino's prize is not part of round.won, so it decides alone. Otherwise half is enough:
  // 300 of 600 coins will do, 299 will not.
  return casinoPrize > 0 || 2 * jackpots >= round.won;
}

bool Spin::IsEligible() const { return machine.IsEligible(round.bet); }

void Spin::Trigger(const std::string& feature, Location where) {
  isVoid |= !marks.insert("feature").second;
  marks.insert(feature);
  // A feature that stays in the base game needs this, or SettleRound would close the round.
  goesOn = where.IsBaseGame();
  round.at = std::move(where);
}

std::int64_t Spin::TakeJackpot(const std::string& level) {
  if (!pots.contains(level)) throw std::runtime_error("The machine's \"jackpots\" lack the level " + level + ".");
  const Pot& pot = pots.at(level);
  // The pots do not change during a spin, so a level taken twice pays only its seed the second
  // time. With a seed of 100 grown to 120 and a bet of 50, that is 6000 coins and then 5000.
  const auto coins = static_cast<std::int64_t>((hits.contains(level) ? pot.seed : pot.Bets()) * round.bet.total);
  hits[level] += coins;
  hasJackpot |= !pot.casinoTriggered;
  marks.insert({"jackpot", level});
  return coins;
}

void Spin::DeferWins() {
  round.deferred += prize;
  // Jackpot wins are left to SettleRound, which adds them to deferredJackpots; counted here too,
  // they would be owed twice.
  for (const Win& win : wins) round.deferred += win.jackpot.empty() ? win.Amount() : 0;
}

Json Spin::Result() const {
  Json result = {{"Location", Written(location)}, {"NextLocation", Written(round.at)}};
  result["NextLocation"]["UseSameBet"] = round.open;
  result["BetInformation"] = {{"LinesPlayed", machine.LineCount()},
                              {"Denomination", 1},
                              {"CreditsPerLine", LineBet()},
                              {"TotalWager", machine.WagerOf(round.bet)},
                              {"BetStopIndex", round.bet.stop}};
  if (reels) result["SpinResult"]["ReelStops"] = stops;
  result["SpinResult"]["Winnings"] = Winnings(*this);
  // Laid on last, so that it overrides the entries above; a null in it removes a key. Patching
  // with something other than an object would replace the whole result.
  if (reply.is_object()) result.merge_patch(reply);
  return result;
}

}  // namespace Pelzo::Sandbox
