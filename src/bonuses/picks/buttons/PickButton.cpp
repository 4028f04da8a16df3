/*
 * Turns a click into a single pick event, and ignores it while the item is inactive, picked or
 * without an enabled tap area.
 */
#include "bonuses/picks/buttons/PickButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickButton);

void PickButton::Describe(Description<PickButton>& d) {
  d.Field("pickIndex", &PickButton::pickIndex).Field("collider", &PickButton::collider);
}

bool PickButton::Enabled() const {
  return Owner().IsActiveInHierarchy() && TapArea() && TapArea()->IsEnabled() && !Picked;
}

void PickButton::Enable(bool enable) {
  // Picked outweighs the argument. Setting Picked alone does not switch the collider off, which is
  // why Enabled checks both.
  if (Collider* area = TapArea()) area->SetEnabled(enable && !Picked);
}

void PickButton::PointerClicked(const PointerState&) {
  if (!Enabled()) return;
  Picked = true;
  onPickButtonPressed(pickIndex);
}

}  // namespace Pelzo::Games
