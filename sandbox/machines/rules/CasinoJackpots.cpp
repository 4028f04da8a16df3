#include "sandbox/machines/rules/CasinoJackpots.h"

namespace Pelzo::Sandbox {

void CasinoJackpots::Play(Spin& spin) const {
  // Its popup would stand in the way of a feature.
  if (!spin.paid || spin.marks.contains("feature")) return;
  // A cheat gets its jackpot at any bet, as it could not be granted otherwise.
  const bool mayWin = spin.IsEligible() || spin.round.script.is_array();
  for (const auto& [level, odds] : oneIn.items()) {
    if (!mayWin || !spin.chance.OneIn(odds)) continue;
    spin.casinoPrize = spin.TakeJackpot(level);
    return;
  }
  if (!spin.chance.OneIn(otherPlayerOneIn)) return;
  spin.marks.insert("OtherPlayer");
  spin.wonByAnother = std::prev(oneIn.end()).key();
}

}  // namespace Pelzo::Sandbox
