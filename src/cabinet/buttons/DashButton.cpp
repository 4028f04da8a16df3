#include "cabinet/buttons/DashButton.h"

#include "integration/IDashButtonManager.h"
#include "runtime/core/Object.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo {

PELZO_REGISTER(DashButton);
PELZO_REGISTER(LongPressImageButton);

void DashButton::Describe(Description<DashButton>& d) {
  d.Base<ImageButton>().Field("type", &DashButton::type).Field("buttonName", &DashButton::buttonName);
}

std::string DashButton::Name() const { return buttonName.empty() ? DashButtonId(type).name : buttonName; }

void DashButton::UpdateButtonState(std::optional<bool> enable) { SetEnabledState(enable.value_or(EnabledState())); }

void DashButton::SetGuarded(bool on) {
  if (on || Owner().Find<PriceGuard>()) PriceGuard::Of(Owner()).SetEnabled(on);
}

}  // namespace Pelzo
