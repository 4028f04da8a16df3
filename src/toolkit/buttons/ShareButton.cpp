#include "toolkit/buttons/ShareButton.h"

namespace Pelzo {

PELZO_REGISTER(ShareButton);

void ShareButton::Describe(Description<ShareButton>& d) {
  d.Base<ImageButton>().Field("ShareDisabledSkin", &ShareButton::ShareDisabledSkin);
}

ShareButton::ShareButton() {
  using enum ShareButtonButtonSkin;
  buttonSkins = {{ShareEnabled, &DefaultSkin}, {ShareDisabled, &ShareDisabledSkin}};
}

}  // namespace Pelzo
