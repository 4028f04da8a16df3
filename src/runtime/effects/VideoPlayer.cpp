#include "runtime/effects/VideoPlayer.h"

namespace Pelzo {

PELZO_REGISTER(VideoPlayer);

}  // namespace Pelzo
