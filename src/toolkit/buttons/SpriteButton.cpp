#include "toolkit/buttons/SpriteButton.h"

namespace Pelzo {

PELZO_REGISTER(SpriteButton);
PELZO_REGISTER(LongPressSpriteButton);

}  // namespace Pelzo
