#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo {

PELZO_REGISTER(PopupCTAComponent);

void PopupCTAComponent::Describe(Description<PopupCTAComponent>& d) {
  d.Base<PopupComponent>().Field("CTAButton", &PopupCTAComponent::CTAButton);
}

void PopupCTAComponent::CTAClickHandler() {
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  CTAClickEvent();
}

void PopupCTAComponent::CTADownHandler() { CTADownEvent(); }

void PopupCTAComponent::EnableStep() {
  PopupComponent::EnableStep();
  SetButtonsEnabled(true);
  if (!CTAButton) return;
  whileEnabled.Add(CTAButton->ClickEvent, {this, &PopupCTAComponent::CTAClickHandler});
  whileEnabled.Add(CTAButton->DownEvent, {this, &PopupCTAComponent::CTADownHandler});
}

void PopupCTAComponent::DisableStep() {
  PopupComponent::DisableStep();
  SetButtonsEnabled(false);
}

void PopupCTAComponent::SetButtonsEnabled(bool on) {
  if (CTAButton) CTAButton->SetEnabledState(on);
  if (CloseButton) CloseButton->SetEnabledState(on);
}

}  // namespace Pelzo
