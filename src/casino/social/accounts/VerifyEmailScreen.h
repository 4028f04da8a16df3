#pragma once

#include "casino/social/accounts/AccountScreenView.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Casino {

/// Tells where the verification mail went. Its button closes the account screens.
class VerifyEmailScreen : public AccountScreenView {
 public:
  static void Describe(Description<VerifyEmailScreen>& d);

 protected:
  void EnableStep() override { whileEnabled.Add(okayButton->ClickEvent, {this, &VerifyEmailScreen::Hide}); }

 private:
  Ref<Pressable> okayButton;
};

}  // namespace Pelzo::Casino
