#include "casino/social/accounts/VerifyEmailScreen.h"

namespace Pelzo::Casino {

PELZO_REGISTER(VerifyEmailScreen);

void VerifyEmailScreen::Describe(Description<VerifyEmailScreen>& d) {
  d.Base<AccountScreenView>().Field("okayButton", &VerifyEmailScreen::okayButton, Required);
}

}  // namespace Pelzo::Casino
