#pragma once

#include "toolkit/popups/PopupComponent.h"

namespace Pelzo::Casino {

/// Introduces a feature, with one button whose meaning is its owner's affair.
class OnboardingPopup : public PopupComponent {
 public:
  static void Describe(Description<OnboardingPopup>& d);

  Event<> CTAClickEvent;

 protected:
  void WakeStep() override;

 private:
  void CTAClickHandler();

  Ref<Pressable> CTAButton;
};

}  // namespace Pelzo::Casino
