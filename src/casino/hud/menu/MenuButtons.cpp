#include "casino/hud/menu/MenuButtons.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AudioButton);
PELZO_REGISTER(FullscreenButton);

}  // namespace Pelzo::Casino
