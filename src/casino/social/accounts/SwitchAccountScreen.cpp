#include "casino/social/accounts/SwitchAccountScreen.h"

namespace Pelzo::Casino {

PELZO_REGISTER(SwitchAccountScreen);

void SwitchAccountScreen::Describe(Description<SwitchAccountScreen>& d) {
  d.Base<AccountScreenView>()
      .Field("facebookLoginButton", &SwitchAccountScreen::facebookLoginButton, Required)
      .Field("guestLoginButton", &SwitchAccountScreen::guestLoginButton, Required)
      .Field("switchAccountButton", &SwitchAccountScreen::switchAccountButton, Required);
}

void SwitchAccountScreen::EnableStep() {
  whileEnabled.Add(facebookLoginButton->ClickEvent, {this, [this] { FacebookLoginEvent(); }});
  whileEnabled.Add(guestLoginButton->ClickEvent, {this, [this] { GuestLoginEvent(); }});
  whileEnabled.Add(switchAccountButton->ClickEvent, {this, [this] { SwitchAccountEvent(); }});
}

}  // namespace Pelzo::Casino
