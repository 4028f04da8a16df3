/*
 * Judges each list of wins as the forwarder reports it and hands the verdict to `SetPasses`.
 */
#include "engine/flow/conditions/WinCondition.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinCondition);

void WinCondition::Describe(Description<WinCondition>& d) {
  d.Field("winsForwarder", &WinCondition::winsForwarder)
      .Field("wins", &WinCondition::wins)
      .Field("anyWinPresent", &WinCondition::anyWinPresent);
}

void WinCondition::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &WinCondition::ProcessWins};
}

void WinCondition::ProcessWins(const WinList& winList) {
  // An empty list of wins gives false, even with `anyWinPresent` set.
  SetPasses(std::ranges::any_of(winList, [this](const IWinData& win) { return Matches(win); }));
}

bool WinCondition::Matches(const IWinData& win) const {
  // With nothing to match against, each win gets the same answer, so a single win decides.
  if (wins.empty()) return anyWinPresent;
  return std::ranges::any_of(wins, [&](const WinMatch& match) { return match.Matches(win); });
}

}  // namespace Pelzo::Games
