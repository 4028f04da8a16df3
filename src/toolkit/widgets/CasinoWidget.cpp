#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo {

PELZO_REGISTER(CasinoWidget);

void CasinoWidget::Describe(Description<CasinoWidget>& d) {
  d.Base<AnimatedComponent>().Field("SwitchViewButton", &CasinoWidget::SwitchViewButton);
}

void CasinoWidget::EnableSwitchViewButton() {
  switchViewEnabled = true;
  SetButtonEnabled(true);
}

void CasinoWidget::DisableSwitchViewButton() {
  switchViewEnabled = false;
  SetButtonEnabled(false);
}

void CasinoWidget::EnableAllInteraction() {
  if (switchViewEnabled) SetButtonEnabled(true);
}

void CasinoWidget::EnableStep() {
  if (SwitchViewButton) whileEnabled.Add(SwitchViewButton->ClickEvent, {this, &CasinoWidget::SwitchViewClickHandler});
  AnimatedComponent::EnableStep();
}

void CasinoWidget::SetButtonEnabled(bool on) {
  if (SwitchViewButton) SwitchViewButton->SetEnabledState(on);
}

}  // namespace Pelzo
