#pragma once

#include "toolkit/popups/CoinAward.h"

namespace Pelzo {

/// A call-to-action popup that counts an award up.
class PopupCTACoinAwardComponent : public CoinAward<PopupCTAComponent> {};

}  // namespace Pelzo
