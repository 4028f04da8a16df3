#pragma once

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo {

enum class ShareButtonButtonSkin { ShareDisabled, ShareEnabled };

/// Closes a popup, and shows whether it also shares the news.
class ShareButton : public ExtraSkinButton<ImageButton, ShareButtonButtonSkin> {
 public:
  static void Describe(Description<ShareButton>& d);
  ShareButton();

  ButtonSkin ShareDisabledSkin;
};

}  // namespace Pelzo
