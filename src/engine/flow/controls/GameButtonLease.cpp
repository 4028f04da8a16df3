/*
 * Relays the presses of an optional game button while it is held, and remembers its earlier
 * enabled state.
 */
#include "engine/flow/controls/GameButtonLease.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Games {

void GameButtonLease::Take(bool enabled) {
  if (button && !std::exchange(held, true)) {
    wasEnabled = button->IsEnabled();
    whileHeld.Add(button->ButtonPressed, Relay(this, PressedEvent));
  }
  SetEnabled(enabled);
}

void GameButtonLease::SetEnabled(bool enabled) {
  if (button) button->SetEnabled(enabled);
}

void GameButtonLease::RestoreEnabled() {
  if (held) SetEnabled(wasEnabled);
}

// Leaves the enabled state alone, so `RestoreEnabled` has to come first, as it needs `held`.
void GameButtonLease::Release() {
  held = false;
  whileHeld.Clear();
}

}  // namespace Pelzo::Games
