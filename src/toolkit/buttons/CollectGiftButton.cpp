#include "toolkit/buttons/CollectGiftButton.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(CollectGiftButton);

void CollectGiftButton::Describe(Description<CollectGiftButton>& d) {
  d.Base<ImageButton>()
      .Field("CollectAndGiftBackSkin", &CollectGiftButton::CollectAndGiftBackSkin)
      .Field("giftBackSign", &CollectGiftButton::giftBackSign);
}

CollectGiftButton::CollectGiftButton() {
  using enum CollectGiftButtonSkin;
  buttonSkins = {{Collect, &DefaultSkin}, {CollectAndGiftBack, &CollectAndGiftBackSkin}};
}

void CollectGiftButton::SetButtonSkin(CollectGiftButtonSkin skin) {
  ExtraSkinButton::SetButtonSkin(skin);
  Pelzo::SetActive(giftBackSign, skin == CollectGiftButtonSkin::CollectAndGiftBack);
}

}  // namespace Pelzo
