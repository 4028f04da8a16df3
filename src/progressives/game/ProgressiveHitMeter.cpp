#include "progressives/game/ProgressiveHitMeter.h"

namespace Pelzo::Games {

PELZO_REGISTER(ProgressiveHitMeter);
PELZO_REGISTER(SimpleProgressiveHitMeter);

}  // namespace Pelzo::Games
