#include "casino/social/accounts/OnboardingPopup.h"

namespace Pelzo::Casino {

PELZO_REGISTER(OnboardingPopup);

void OnboardingPopup::Describe(Description<OnboardingPopup>& d) {
  d.Base<PopupComponent>().Field("CTAButton", &OnboardingPopup::CTAButton, Required);
}

void OnboardingPopup::WakeStep() {
  PopupComponent::WakeStep();
  CTAButton->Enable();
  CTAButton->ClickEvent += {this, &OnboardingPopup::CTAClickHandler};
}

void OnboardingPopup::CTAClickHandler() {
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  CTAClickEvent();
}

}  // namespace Pelzo::Casino
