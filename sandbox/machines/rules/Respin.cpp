/*
 * Holds one reel for a free spin of the others. Fire notes the reel's stop as "heldStop", and a
 * later base game spin that finds the note is the respin. Arrange then puts the stop back before
 * the spin is judged, and Play reports both spins.
 */
#include "sandbox/machines/rules/Respin.h"

namespace Pelzo::Sandbox {
namespace {

bool IsRespin(const Spin& spin) { return spin.location.IsBaseGame() && spin.round.notes.contains("heldStop"); }

}  // namespace

Respin::Respin(const Entry& entry)
    : symbol(entry.at("symbol")),
      reel(entry.at("reel")),
      rows(entry.at("rows").get<std::vector<int>>()),
      draws(entry.value("draws", 1)) {}

void Respin::Arrange(Spin& spin) const {
  if (!IsRespin(spin)) return;
  // This goes first: the held reel shows the symbol, so the loop below leaves it alone.
  spin.stops[reel] = spin.round.notes["heldStop"];
  for (int each = 0; each < spin.reels->Count(); ++each) {
    // The spin's own stops are the first draw, so 9 draws allow up to eight more and 1 allows
    // none.
    for (int left = draws - 1; left > 0 && spin.reels->CountOn(each, spin.stops, symbol) == 0; --left) {
      spin.stops[each] = spin.chance.Below(spin.reels->LengthOf(each));
    }
  }
}

void Respin::Play(Spin& spin) const {
  // This must be asked before Fire, which writes the note that IsRespin looks for.
  const bool active = IsRespin(spin);
  const bool triggered = spin.paid && Fire(spin);
  Json result = {{"RespinReels", Json::array()}, {"RespinTriggered", triggered}, {"RespinActive", active}};
  for (int other = 0; (triggered || active) && other < spin.reels->Count(); ++other) {
    if (other != reel) result["RespinReels"].push_back(other);
  }
  spin.reply["SpinResult"].update(result);
}

bool Respin::Fire(Spin& spin) const {
  Win win{.kind = Win::Kind::BonusTrigger, .name = "Respin"};
  for (const int row : rows) {
    // Nothing has been added to the spin yet, so a part of the rows leaves no trace.
    if (spin.reels->SymbolAt(spin.stops, reel, row) != symbol) return false;
    win.cells.push_back({reel, row});
  }
  spin.wins.push_back(std::move(win));
  spin.Trigger("Respin", {});
  spin.round.notes["heldStop"] = spin.stops[reel];
  return true;
}

}  // namespace Pelzo::Sandbox
