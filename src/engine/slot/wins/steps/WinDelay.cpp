/*
 * Remembers for each spin whether a listed win was among its wins, and when performed either runs
 * the inner step or finishes at once.
 */
#include "engine/slot/wins/steps/WinDelay.h"

namespace Pelzo::Games {

PELZO_REGISTER(WinDelay);

void WinDelay::Describe(Description<WinDelay>& d) {
  d.Field("delayElementObject", &WinDelay::delayElement)
      .Field("winsForwarder", &WinDelay::winsForwarder)
      .Field("wins", &WinDelay::wins)
      .Field("doNotUse_winName", &WinDelay::doNotUse_winName)
      .Field("doNotUse_winType", &WinDelay::doNotUse_winType)
      .Field("numRequiredSymbols", &WinDelay::numRequiredSymbols);
}

void WinDelay::WakeStep() {
  if (winsForwarder) untilCleanup.Add(winsForwarder->ForwardWins, {this, &WinDelay::ProcessWins});
}

void WinDelay::Perform() {
  // The result stays until the next spin, so performing twice after one spin gives the same
  // choice.
  if (!winTriggered) return Finish();
  FinishWith(delayElement);
}

void WinDelay::ProcessWins(const WinList& winList) {
  // Assigned rather than only set, so a spin without a match resets it.
  winTriggered = std::ranges::any_of(winList, [this](const IWinData& win) { return Matches(win); });
}

bool WinDelay::Matches(const IWinData& win) const {
  // Checked before the names: with 3 required, a win on 4 cells is refused whatever it is called.
  if (numRequiredSymbols != WinMatch::AnyCount && numRequiredSymbols != std::ssize(win.SymbolLocations)) return false;
  return WinMatch{doNotUse_winName, doNotUse_winType}.Matches(win) ||
         std::ranges::any_of(wins, [&](const WinMatch& match) { return match.Matches(win); });
}

}  // namespace Pelzo::Games
