/*
 * Passes requests for one dash button on to the cabinet manager, under the game layer's category
 * and the button's type. Only the last enabled state asked for and the events are kept here; the
 * hold, the guard and the skin are left to the cabinet.
 */
#include "engine/flow/controls/ControlReference.h"

#include "integration/ICabinetManager.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Games {

void ControlReference::SetEnabled(bool enable) {
  Instance<ICabinetManager>().DashButtons().SetButtonEnabled(GameLayerCategory, controlType, enable);
  enabled = enable;
}

void ControlReference::SetGuarded(bool on) {
  Instance<ICabinetManager>().DashButtons().GuardButton(GameLayerCategory, controlType, on);
}

void ControlReference::RequestDirectControl() {
  // Here false means held but disabled, unlike the `nullopt` that ends the hold.
  Instance<ICabinetManager>().SetGameControlledBehavior(GameLayerCategory, controlType, false);
}

void ControlReference::ReSkinDirectControl(const ButtonSkinsComponent& skin) {
  Instance<ICabinetManager>().SetGameControlledSkin(GameLayerCategory, controlType, skin.CreateButtonMediaContainers());
}

void ControlReference::ReleaseDirectControl() {
  // A release can come when the manager is already gone, and then there is nothing to give back.
  if (auto* cabinet = Existing<ICabinetManager>()) {
    cabinet->SetGameControlledBehavior(GameLayerCategory, controlType, std::nullopt);
  }
}

void ControlReference::Reset() {
  enabled = false;
  ControlTriggered.Clear();
  Triggered.Clear();
  ControlCasinoReactivating.Clear();
  CasinoReactivating.Clear();
}

}  // namespace Pelzo::Games
