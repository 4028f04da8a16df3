#pragma once

#include "casino/social/accounts/AccountScreenView.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Casino {

/// Offers the social network, an e-mail account, or staying who one is.
class SwitchAccountScreen : public AccountScreenView {
 public:
  static void Describe(Description<SwitchAccountScreen>& d);

  Event<> FacebookLoginEvent;
  Event<> GuestLoginEvent;
  Event<> SwitchAccountEvent;

 protected:
  void EnableStep() override;

 private:
  Ref<Pressable> facebookLoginButton;
  Ref<Pressable> guestLoginButton;
  Ref<Pressable> switchAccountButton;
};

}  // namespace Pelzo::Casino
