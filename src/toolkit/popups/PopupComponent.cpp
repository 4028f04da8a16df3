#include "toolkit/popups/PopupComponent.h"

namespace Pelzo {

PELZO_REGISTER(PopupComponent);

void PopupComponent::Describe(Description<PopupComponent>& d) {
  d.Base<AnimatedComponent>().Field("CloseButton", &PopupComponent::CloseButton);
}

void PopupComponent::Hide() {
  const CloseAnalytic* analytic = GetCloseAnalytic();
  if (analytic && !analytic->ExitConditionSet()) SetExitCondition(AnalyticsManager::UIExitCondition::Auto);
  whileShown.Clear();
  AnimatedComponent::Hide();
}

void PopupComponent::CloseClickHandler() {
  SetExitCondition(AnalyticsManager::UIExitCondition::CloseButton);
  CloseClickEvent();
  Hide();
}

void PopupComponent::ComponentShowing() {
  // The last showing may have ended by switching the popup off, without a `Hide`.
  whileShown.Clear();
  AnimatedComponent::ComponentShowing();
}

void PopupComponent::ComponentShown() {
  // This comes first, as a listener of the shown event may hide the popup again.
  if (CloseButton) whileShown.Add(CloseButton->ClickEvent, {this, &PopupComponent::CloseClickHandler});
  AnimatedComponent::ComponentShown();
}

}  // namespace Pelzo
