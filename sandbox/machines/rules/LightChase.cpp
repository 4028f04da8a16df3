/*
 * The trigger defers the wins of its spin and opens the scene, and the request made there draws
 * one light, pays it and ends the bonus. A light's word decides how it pays: it is a jackpot if
 * the spin's pots know it, and otherwise has to be a number.
 */
#include "sandbox/machines/rules/LightChase.h"

namespace Pelzo::Sandbox {

LightChase::LightChase(const Entry& entry)
    : trigger(entry.at("trigger")),
      lights(WordsOf(entry.at("lights"))),
      weights(entry.at("weights").get<std::vector<int>>()) {
  // A drawn index serves both lists, so they must match in length.
  if (weights.size() != lights.size()) throw std::runtime_error("Expected a weight for each light in " + entry.dump());
}

/// A jackpot is listed as 0.
void LightChase::Describe(Json& machineInfo) const {
  Json& bonus = machineInfo[Home.scene];
  bonus["Count"] = lights.size();
  for (const std::string& light : lights) bonus["PickList"].push_back(std::atoi(light.c_str()));
}

void LightChase::Play(Spin& spin) const {
  if (spin.paid && trigger.Fire(spin, Home.game)) {
    spin.Trigger(Home.game, Home);
    spin.DeferWins();
  }
  if (spin.location != Home) return;

  const int stop = spin.chance.Weighted(weights);
  const std::string& light = lights[stop];
  const bool jackpot = spin.pots.contains(light);
  const std::int64_t value = jackpot ? spin.TakeJackpot(light) : std::stoi(light);
  // A jackpot is in coins already, while a number is in line bets: "75" at a line bet of 2 pays
  // 150, and is still reported with the value 75.
  spin.prize = jackpot ? value : value * spin.LineBet();
  spin.marks.insert(light);
  if (!jackpot) spin.marks.insert("Coins");
  spin.round.at = {};
  spin.reply["SpinResult"]["BonusParameters"] = {{"PrizeIndex", stop},
                                                 {"PrizeValue", value},
                                                 {"TotalBonusWin", spin.prize},
                                                 {"TotalBaseGameWin", spin.round.deferred},
                                                 {"BetMultiplier", spin.LineBet()}};
}

}  // namespace Pelzo::Sandbox
