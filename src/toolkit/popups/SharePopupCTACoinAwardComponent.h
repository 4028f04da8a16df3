#pragma once

#include "toolkit/popups/CoinAward.h"
#include "toolkit/popups/SharePopupCTAComponent.h"

namespace Pelzo {

/// A share popup that counts an award up.
class SharePopupCTACoinAwardComponent : public CoinAward<SharePopupCTAComponent> {};

}  // namespace Pelzo
