/*
 * Selects the clip for the base animation from the wins of each spin, and moves on to the next
 * clip at each interrupt.
 */
#include "engine/slot/wins/steps/DelayedWinAnimation.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedWinAnimation);

void DelayedWinAnimation::Describe(Description<DelayedWinAnimation>& d) {
  d.Base<DelayedAnimation>()
      .Field("outroClip", &DelayedWinAnimation::outroClip)
      .Field("winsForwarder", &DelayedWinAnimation::winsForwarder)
      .Field("winName", &DelayedWinAnimation::winName)
      .Field("winType", &DelayedWinAnimation::winType);
}

void DelayedWinAnimation::Check(const Report& report) {
  DelayedAnimation::Check(report);
  CheckClip(outroClip, report);
}

void DelayedWinAnimation::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &DelayedWinAnimation::ProcessWins};
}

void DelayedWinAnimation::Interrupt() {
  // The base is interrupted first, while the clip that it had is still selected.
  DelayedAnimation::Interrupt();
  // The flag is cleared as it is read, so a second interrupt selects nothing.
  SelectClip(std::exchange(introIsNext, false) ? outroClip : nullptr);
}

void DelayedWinAnimation::ProcessWins(const WinList& winList) {
  const bool won = WinMatch{winName, winType}.MatchesAny(winList);
  // Without an `animationClip` a win selects the outro at once, and the next interrupt then clears
  // it.
  introIsNext = won && animationClip;
  SelectClip(introIsNext ? animationClip : won ? outroClip : nullptr);
}

}  // namespace Pelzo::Games
