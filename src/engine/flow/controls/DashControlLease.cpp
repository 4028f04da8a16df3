/*
 * Takes a dash button once and relays its presses until the release; a further `Take` changes only
 * its enabled state and skin.
 */
#include "engine/flow/controls/DashControlLease.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Games {

void DashControlLease::Take(bool enabled, const ButtonSkinsComponent& skin) {
  ControlReference& control = Control();
  if (!std::exchange(held, true)) {
    // Must be read before `SetEnabled` below overwrites it.
    wasEnabled = control.Enabled();
    whileHeld.Add(control.Triggered, Relay(this, PressedEvent));
    control.RequestDirectControl();
  }
  control.SetEnabled(enabled);
  if (skin) control.ReSkinDirectControl(skin);
}

void DashControlLease::RestoreEnabled() {
  if (held) Control().SetEnabled(wasEnabled);
}

void DashControlLease::Release() {
  if (!std::exchange(held, false)) return;
  whileHeld.Clear();
  // The destructor comes here too, possibly after `InputUtility` has gone.
  if (InputUtility::Existing()) Control().ReleaseDirectControl();
}

}  // namespace Pelzo::Games
