/*
 * Paid spins may have further reels filled before they pay, and full reels then open a run that
 * the notes carry from scene to scene. Every unpaid spin is taken for a game of that run, which
 * must be in the notes by then. The run's list of reels and its count of used spins decide the
 * next scene.
 */
#include "sandbox/machines/rules/MiniGames.h"

namespace Pelzo::Sandbox {

namespace {

constexpr auto MiniGame = "MiniGame";

Location MiniGameOf(int reel) { return {MiniGame + std::to_string(reel), "Reels"}; }

}  // namespace

void MiniGames::Arrange(Spin& spin) const {
  if (!spin.paid) return;
  std::vector<int> others;
  for (int reel = 0; reel < spin.reels->Count(); ++reel) {
    if (!IsFull(spin, reel)) others.push_back(reel);
  }
  others = spin.chance.Shuffled(others);
  int full = spin.reels->Count() - static_cast<int>(others.size());
  // The odds are looked up by the reels already full: with one full the first entry counts, with
  // two the second. The chain stops at the first miss, and never starts on a spin without a full
  // reel. The list needs an entry for each count that can still grow.
  for (; full > 0 && !others.empty() && spin.chance.OneIn(furtherOneIn.at(full - 1)); ++full) {
    // Stops are redrawn until the window is full, so the strip of each reel that may be filled
    // needs such a stop.
    do {
      spin.stops[others.back()] = spin.chance.Below(spin.reels->LengthOf(others.back()));
    } while (!IsFull(spin, others.back()));
    others.pop_back();
  }
}

void MiniGames::Play(Spin& spin) const { spin.paid ? Open(spin) : GoOn(spin); }

bool MiniGames::IsFull(const Spin& spin, int reel) const {
  return spin.reels->CountOn(reel, spin.stops, symbol) == spin.reels->Rows();
}

void MiniGames::Open(Spin& spin) const {
  Win win{.kind = Win::Kind::BonusTrigger, .name = MiniGame};
  Json reels;
  for (int reel = 0; reel < spin.reels->Count(); ++reel) {
    if (!IsFull(spin, reel)) continue;
    reels.push_back(reel);
    for (int row = 0; row < spin.reels->Rows(); ++row) win.cells.push_back({reel, row});
  }
  if (reels.empty()) return;

  spin.marks.insert("Full" + std::to_string(reels.size()));
  spin.wins.push_back(std::move(win));
  spin.Trigger(MiniGame, MiniGameOf(reels.front()));
  spin.DeferWins();
  // The reels were gathered from the left, and are played in that order.
  spin.round.notes[MiniGame] = {{"reels", reels}, {"used", 0}, {"won", 0}, {"trigger", spin.Result()}};
  Report(spin);
}

void MiniGames::GoOn(Spin& spin) const {
  Json& run = spin.round.notes.at(MiniGame);
  const int used = run["used"].get<int>() + 1;
  run["used"] = used;
  run["won"] = run["won"].get<std::int64_t>() + spin.Total();
  // With 3 spins for each of the reels 0 and 2, spins 1 and 2 stay on reel 0, the third moves on
  // to reel 2, and the sixth gives 2, the number of reels, which ends the run.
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
