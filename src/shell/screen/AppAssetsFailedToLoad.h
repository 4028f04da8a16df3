#pragma once

#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo::Casino {

/// Says that content could not be loaded. Its button asks for another try and closes it.
class AppAssetsFailedToLoad : public PopupCTAComponent {
 protected:
  void CTAClickHandler() override;
};

}  // namespace Pelzo::Casino
