/*
 * Leases one or two buttons and finishes at the first press or when the time limit runs out. The
 * interrupt hands both back, whichever of them was taken.
 */
#include "engine/flow/structure/DelayedWaitForInput.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedWaitForInput);

void DelayedWaitForInput::Describe(Description<DelayedWaitForInput>& d) {
  d.Field("targetButton", &DelayedWaitForInput::targetButton)
      .Field("casinoButtonType", &DelayedWaitForInput::casinoButton)
      .Field("useBothButtons", &DelayedWaitForInput::useBothButtons)
      .Field("maxWaitTime", &DelayedWaitForInput::maxWaitTime)
      .Field("fastForwardMediaComponents", &DelayedWaitForInput::fastForwardMediaComponents);
}

void DelayedWaitForInput::Perform() {
  // Both handlers are in place before either button is taken, so a press that arrives during the
  // taking is heard.
  whileRunning.Add(targetButton.PressedEvent, {this, &DelayedWaitForInput::FinishAtEndState});
  whileRunning.Add(casinoButton.PressedEvent, {this, &DelayedWaitForInput::FinishAtEndState});
  targetButton.Take(true);
  if (!targetButton || useBothButtons) casinoButton.Take(true, fastForwardMediaComponents);
  // Performing the step again during a timed wait keeps the running limit instead of extending it.
  if (maxWaitTime > 0 && !IsWorking()) FinishAtEndStateAfter(Pause(maxWaitTime));
}

void DelayedWaitForInput::Interrupt() {
  // For each button the enabled state is put back first, while the lease is still held.
  targetButton.RestoreEnabled();
  targetButton.Release();
  casinoButton.RestoreEnabled();
  casinoButton.Release();
}

}  // namespace Pelzo::Games
