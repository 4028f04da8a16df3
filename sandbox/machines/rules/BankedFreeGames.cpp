/*
 * Points are banked in the notes of the running free games, and each level reached is held there
 * until the run is settled. Bank goes before FreeGames::Play, which counts the game and adds the
 * spin's total, jackpots included, to the run.
 */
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
  Json& reached = run["jackpots"];
  for (const auto& [level, needed] : levels.items()) {
    // A level already held is not taken again, so its amount stays as it was when reached.
    if (points >= needed && !reached.contains(level)) reached[level] = spin.TakeJackpot(level);
  }
  // This game is not counted yet: with 10 awarded, it is the one that finds 9 used.
  const bool isLast = run["used"].get<int>() + 1 == run["awarded"];
  spin.hasJackpot = isLast && !reached.empty();
  if (!isLast) return;
  for (const auto& [level, coins] : reached.items()) {
    spin.wins.push_back({.kind = Win::Kind::Scatter, .name = "PROG_" + level, .basePay = coins, .jackpot = level});
  }
}

}  // namespace Pelzo::Sandbox
