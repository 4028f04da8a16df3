#include "casino/settings/PushNotificationsEnable.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PushNotificationsEnable);

void PushNotificationsEnable::Describe(Description<PushNotificationsEnable>& d) {
  d.Base<AnimatedComponent>()
      .Field("OKButton", &PushNotificationsEnable::OKButton, Required)
      .Field("NotNowButton", &PushNotificationsEnable::NotNowButton, Required);
}

void PushNotificationsEnable::EnableStep() {
  AnimatedComponent::EnableStep();
  whileEnabled.Add(OKButton->ClickEvent, {this, &PushNotificationsEnable::OKClickHandler});
  whileEnabled.Add(NotNowButton->ClickEvent, {this, &PushNotificationsEnable::Hide});
}

void PushNotificationsEnable::OKClickHandler() {
  Hide();
  OKClickEvent();
}

}  // namespace Pelzo::Casino
