/*
 * Stops are moved before the spin pays, and the earlier ones stay in the reply, where HasMoved
 * compares them.
 */
#include "sandbox/machines/rules/Nudge.h"

namespace Pelzo::Sandbox {

bool Nudge::HasMoved(const Spin& spin, int reel) {
  return spin.marks.contains("Nudge") && At(spin.reply, "SpinResult.PreNudgeReelStops")[reel] != spin.stops[reel];
}

void Nudge::Arrange(Spin& spin) const {
  if (!spin.paid) return;
  spin.reply["SpinResult"]["PreNudgeReelStops"] = spin.stops;
  for (int reel = 0; reel < spin.reels->Count(); ++reel) {
    if (spin.reels->SymbolAt(spin.stops, reel, -1) != symbol) continue;
    // The strip is a ring: from stop 0 on a strip of 40 the reel goes to 39.
    spin.stops[reel] = (spin.stops[reel] > 0 ? spin.stops[reel] : spin.reels->LengthOf(reel)) - 1;
    spin.marks.insert("Nudge");
  }
}

}  // namespace Pelzo::Sandbox
