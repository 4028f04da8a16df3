#include "sandbox/machines/rules/BankedFreeGames.h"

namespace Pelzo::Sandbox {

void BankedFreeGames::Play(Spin& spin) const {
  if (spin.location == Home) Bank(spin);
  FreeGames::Play(spin);
  if (spin.location != Home && spin.round.at != Home) return;
  spin.reply["SpinResult"]["BonusPoints"]["Amount"] = spin.round.notes["FreeGames"].value("points", 0);
}

void BankedFreeGames::Bank(Spin& spin) const {
  std::set<int> reels;
  for (const auto& [reel, row] : spin.reels->CellsOf(spin.stops, symbol)) reels.insert(reel);
  spin.marks.insert("Banked" + std::to_string(reels.size()));

  Json& run = spin.round.notes["FreeGames"];
  const int points = run["points"] = run.value("points", 0) + reels.size();
  if (run["used"].get<int>() + 1 < run["awarded"]) return;
  for (const auto& [level, needed] : levels.items()) {
    if (points < needed) continue;
    spin.wins.push_back(
        {.kind = Win::Kind::Scatter, .name = "PROG_" + level, .basePay = spin.TakeJackpot(level), .jackpot = level});
  }
}

}  // namespace Pelzo::Sandbox
