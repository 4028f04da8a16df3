#include "sandbox/machines/rules/MiniGames.h"

namespace Pelzo::Sandbox {

namespace {

constexpr auto MiniGame = "MiniGame";

Location MiniGameOf(int reel) { return {MiniGame + std::to_string(reel), "Reels"}; }

}  // namespace

void MiniGames::Play(Spin& spin) const { spin.paid ? Open(spin) : GoOn(spin); }

void MiniGames::Open(Spin& spin) const {
  const std::vector<Cell> shown = spin.reels->CellsOf(spin.stops, symbol);
  const auto inFullReel = [&](const Cell& cell) {
    return std::ranges::count(shown, cell[0], [](const Cell& each) { return each[0]; }) == spin.reels->Rows();
  };
  Win win{.kind = Win::Kind::BonusTrigger, .name = MiniGame};
  std::ranges::copy_if(shown, std::back_inserter(win.cells), inFullReel);
  if (win.cells.empty()) return;

  Json reels;
  for (const auto& [reel, row] : win.cells) {
    if (row == 0) reels.push_back(reel);
  }
  spin.marks.insert("Full" + std::to_string(reels.size()));
  spin.wins.push_back(std::move(win));
  spin.Trigger(MiniGame, MiniGameOf(reels.front()));
  spin.DeferWins();
  spin.round.notes[MiniGame] = {{"reels", reels}, {"used", 0}, {"won", 0}, {"trigger", spin.Result()}};
  Report(spin);
}

void MiniGames::GoOn(Spin& spin) const {
  Json& run = spin.round.notes.at(MiniGame);
  const int used = run["used"].get<int>() + 1;
  run["used"] = used;
  run["won"] = run["won"].get<std::int64_t>() + spin.Total();
  const bool over = used / spins == std::ssize(run["reels"]);
  spin.round.at = over ? Location() : MiniGameOf(run["reels"][used / spins]);
  spin.reply["NextLocation"]["MachineState"] = run["trigger"];
  Report(spin);
}

void MiniGames::Report(Spin& spin) const {
  const Json& run = spin.round.notes[MiniGame];
  const int awarded = spins * std::ssize(run["reels"]);
  spin.reply["SpinResult"]["FreeGamesParameters"] = {{"FreeGamesAwarded", awarded},
                                                     {"FreeGamesUsed", run["used"]},
                                                     {"FreeGamesRemaining", awarded - run["used"].get<int>()},
                                                     {"TotalBaseGameWin", spin.round.deferred},
                                                     {"TotalFreeGamesWin", run["won"]}};
}

}  // namespace Pelzo::Sandbox
