#include "shell/screen/AppAssetsFailedToLoad.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AppAssetsFailedToLoad);

void AppAssetsFailedToLoad::CTAClickHandler() {
  PopupCTAComponent::CTAClickHandler();
  Hide();
}

}  // namespace Pelzo::Casino
