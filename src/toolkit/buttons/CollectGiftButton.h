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

  ButtonSkin CollectAndGiftBackSkin;
};

}  // namespace Pelzo
