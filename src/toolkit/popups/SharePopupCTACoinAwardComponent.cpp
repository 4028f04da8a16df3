/*
 * Registers the coin award variant of the share popup with the runtime.
 */
#include "toolkit/popups/SharePopupCTACoinAwardComponent.h"

namespace Pelzo {

PELZO_REGISTER(SharePopupCTACoinAwardComponent);

}  // namespace Pelzo
