#include "shell/screen/FacebookRewardsPopup.h"

#include "runtime/base/Relay.h"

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
  clicks.Add(facebookConnectButton->ClickEvent, Relay(this, FacebookConnectClickEvent));
  clicks.Add(noThanksButton->ClickEvent, Relay(this, NoThanksClickEvent));
}

void FacebookRewardsPopup::Hide() {
  clicks.Clear();
  AnimatedComponent::Hide();
}

}  // namespace Pelzo::Casino
