#include "toolkit/buttons/CollectGiftButton.h"

namespace Pelzo {

PELZO_REGISTER(CollectGiftButton);

void CollectGiftButton::Describe(Description<CollectGiftButton>& d) {
  d.Base<ImageButton>().Field("CollectAndGiftBackSkin", &CollectGiftButton::CollectAndGiftBackSkin);
}

CollectGiftButton::CollectGiftButton() {
  using enum CollectGiftButtonSkin;
  buttonSkins = {{Collect, &DefaultSkin}, {CollectAndGiftBack, &CollectAndGiftBackSkin}};
}

}  // namespace Pelzo
