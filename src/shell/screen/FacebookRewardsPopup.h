#pragma once

#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// Tells a player who chose the guest login what connecting would bring.
class FacebookRewardsPopup : public AnimatedComponent {
 public:
  static void Describe(Description<FacebookRewardsPopup>& d);

  Event<> FacebookConnectClickEvent;
  Event<> NoThanksClickEvent;

  /// The buttons answer from `Show` until `Hide`, so a second tap during the hide cannot log in again.
  using AnimatedComponent::Show;
  void Show(bool autoClose) override;
  void Hide() override;

 private:
  Ref<AnalyticButton> facebookConnectButton;
  Ref<AnalyticButton> noThanksButton;

  Subscriptions clicks;
};

}  // namespace Pelzo::Casino
