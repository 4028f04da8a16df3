/*
 * Holds a dash button through a lease, whose presses pass through `ButtonPressed` to the
 * controller's own event. Enabling goes straight to the shared control, and the textured
 * controller extends it to put its skin on each time.
 */
#include "engine/flow/controls/DashButtonController.h"

namespace Pelzo::Games {

PELZO_REGISTER(DashButtonController);
PELZO_REGISTER(TexturedDashButtonController);

void DashButtonController::Describe(Description<DashButtonController>& d) {
  d.Field("controlType", &DashButtonController::control);
}

// The method is virtual, so an override receives the presses as well.
DashButtonController::DashButtonController() { control.PressedEvent += {this, &DashButtonController::ButtonPressed}; }

void DashButtonController::TakeControl(bool buttonEnabled) {
  if (HasControl()) return;
  control.Take(buttonEnabled);
  // `Take` has already set the state; this repeats it through the virtual `Enable`, so that a
  // derived class can add its skin.
  Enable(buttonEnabled);
}

void TexturedDashButtonController::Describe(Description<TexturedDashButtonController>& d) {
  d.Base<DashButtonController>().Field("mediaComponents", &TexturedDashButtonController::mediaComponents);
}

void TexturedDashButtonController::Enable(bool enable) {
  DashButtonController::Enable(enable);
  ReskinButton();
}

void TexturedDashButtonController::SetSkin(ButtonSkinsComponent::MediaName mediaName, AssetRef<Sprite> skinObject) {
  if (!mediaComponents[mediaName]) return;
  mediaComponents[mediaName] = std::move(skinObject);
  ReskinButton();
}

}  // namespace Pelzo::Games
