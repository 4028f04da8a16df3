/*
 * Receives the cabinet's events for dash buttons and raises them on the matching
 * `ControlReference`, first with the button's type and then without. References are made on first
 * request and shared by everyone who asks for that type.
 */
#include "engine/flow/controls/InputUtility.h"

#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {

InputUtility::InputUtility() {
  auto& cabinet = Pelzo::Instance<ICabinetManager>();
  cabinet.GameControlInvokedEvent += {this, &InputUtility::GameControlInvokedHandler};
  cabinet.EnablingControlEvent += {this, &InputUtility::EnablingControlHandler};
  if (auto* layer = Pelzo::Existing<IGameLayer>())
    layer->FinishedUnloading += {this, &InputUtility::GameUnloadedHandler};
}

ControlReference& InputUtility::SelectControl(DashButtonType controlType) {
  // The type is both the key and the constructor's argument. Entries of a `std::map` do not move,
  // so a returned reference stays valid when others are added.
  return Instance().controlReferences.try_emplace(controlType, controlType).first->second;
}

void InputUtility::GameControlInvokedHandler(DashButtonType controlType) {
  const ControlReference& control = SelectControl(controlType);
  // One press must not also reach whoever subscribes because of it.
  const Callback<> triggered = control.Triggered;
  control.ControlTriggered(controlType);
  triggered();
}

void InputUtility::EnablingControlHandler(DashButtonType controlType) {
  const ControlReference& control = SelectControl(controlType);
  control.ControlCasinoReactivating(controlType);
  control.CasinoReactivating();
}

void InputUtility::GameUnloadedHandler() {
  // Reset rather than erased, as references handed out earlier must stay valid.
  for (auto& [type, control] : controlReferences) control.Reset();
}

}  // namespace Pelzo::Games
