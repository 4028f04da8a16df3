#pragma once

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo {

enum class CollectGiftButtonSkin { Collect, CollectAndGiftBack };

/// Collects a gift, and shows whether it also sends one back.
class CollectGiftButton : public ExtraSkinButton<ImageButton, CollectGiftButtonSkin> {
 public:
  static void Describe(Description<CollectGiftButton>& d);
  CollectGiftButton();

  void SetButtonSkin(CollectGiftButtonSkin skin) override;

  ButtonSkin CollectAndGiftBackSkin;

 private:
  /// Tells in words what the other skin means.
  Ref<Object> giftBackSign;
};

}  // namespace Pelzo
