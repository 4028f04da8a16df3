#include "cabinet/buttons/DashButtonDisabler.h"

#include "integration/ICabinetManager.h"
#include "runtime/Runtime.h"

namespace Pelzo {

PELZO_REGISTER(DashButtonDisabler);

void DashButtonDisabler::Describe(Description<DashButtonDisabler>& d) {
  d.Field("buttonsToDisable", &DashButtonDisabler::buttonsToDisable);
}

void DashButtonDisabler::HoldButtons(bool hold) {
  if (App().IsQuitting()) return;
  auto& cabinet = Instance<ICabinetManager>();
  for (const DashButtonType type : buttonsToDisable) {
    if (hold) {
      cabinet.DashButtons().ControlButton(GameLayerCategory, type, false);
    } else {
      cabinet.DashButtons().ReleaseButton(GameLayerCategory, type);
    }
  }
  cabinet.UpdateIncrementButtonSkin();
  cabinet.UpdateDecrementButtonSkin();
}

}  // namespace Pelzo
