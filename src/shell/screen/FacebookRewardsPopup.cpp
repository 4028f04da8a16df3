#include "shell/screen/FacebookRewardsPopup.h"

namespace Pelzo::Casino {

PELZO_REGISTER(FacebookRewardsPopup);

void FacebookRewardsPopup::Describe(Description<FacebookRewardsPopup>& d) {
  d.Base<AnimatedComponent>()
      .Field("facebookConnectButton", &FacebookRewardsPopup::facebookConnectButton, Required)
      .Field("noThanksButton", &FacebookRewardsPopup::noThanksButton, Required);
}

void FacebookRewardsPopup::Show(bool autoClose) {
  AnimatedComponent::Show(autoClose);
  clicks.Clear();
  clicks.Add(facebookConnectButton->ClickEvent, {this, [this] { FacebookConnectClickEvent(); }});
  clicks.Add(noThanksButton->ClickEvent, {this, [this] { NoThanksClickEvent(); }});
}

void FacebookRewardsPopup::Hide() {
  clicks.Clear();
  AnimatedComponent::Hide();
}

}  // namespace Pelzo::Casino
