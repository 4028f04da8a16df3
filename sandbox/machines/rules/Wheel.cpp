/*
 * Leads a round to the wheel and turns it there, in two requests. The first fires the trigger,
 * moves the round to Home and defers the wins; the next finds itself at Home, draws a stop by
 * weight and has Pay settle it. Pay is virtual, so a derived wheel can read the same stop in its
 * own way.
 */
#include "sandbox/machines/rules/Wheel.h"

#include "sandbox/machines/rules/FreeGames.h"

namespace Pelzo::Sandbox {

Wheel::Wheel(const Entry& entry)
    : wedges(WordsOf(entry.at("wedges"))), weights(entry.at("weights").get<std::vector<int>>()) {
  if (weights.size() != wedges.size()) throw std::runtime_error("Expected a weight for each wedge in " + entry.dump());
  if (entry.contains("trigger")) trigger.emplace(entry["trigger"]);
}

void Wheel::Play(Spin& spin) const {
  if (spin.paid && trigger && trigger->Fire(spin, "Wheel")) {
    spin.Trigger("Wheel", Home);
    spin.DeferWins();
  }
  // The spin that has just triggered also leaves here, as its location is still where it was
  // played.
  if (spin.location != Home) return;

  const int stop = spin.chance.Weighted(weights);
  Json parameters = {{"WedgeStops", stop}, {"BetMultiplier", spin.LineBet()}, {"TotalBet", spin.round.bet.total}};
  // This must come before Pay, which may send the round on to free games. The test below relies on
  // it.
  spin.round.at = {};
  Pay(spin, stop, parameters);
  // The client takes this out of the balance for now. When free games follow, it has not been paid in yet.
  parameters["TotalBaseGameWin"] = spin.round.at.IsBaseGame() ? spin.round.deferred : 0;
  parameters["TotalWheelBonusWin"] = spin.Total();
  spin.reply["SpinResult"]["WheelBonusParameters"] = parameters;
}

void Wheel::Pay(Spin& spin, int stop, Json& parameters) const {
  const std::string& wedge = wedges[stop];
  spin.marks.insert(wedge);
  // Jackpots are tested first, as their names hold no number for std::stoi to read.
  if (spin.pots.contains(wedge)) {
    spin.prize = spin.TakeJackpot(wedge);
  } else if (wedge.ends_with('G')) {
    spin.marks.insert("FreeGames");
    // std::stoi stops at the letter, so "8G" awards 8 games.
    FreeGames::Award(spin, std::stoi(wedge));
  } else {
    spin.marks.insert("Coins");
    parameters["WedgeBaseValue"] = std::stoi(wedge);
    spin.prize = std::stoi(wedge) * spin.LineBet();
  }
}

}  // namespace Pelzo::Sandbox
