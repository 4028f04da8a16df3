#include "toolkit/popups/PopupCTACoinAwardComponent.h"

namespace Pelzo {

PELZO_REGISTER(PopupCTACoinAwardComponent);

}  // namespace Pelzo
