#include "runtime/drawing/RectMask.h"

namespace Pelzo {

PELZO_REGISTER(RectMask);

}  // namespace Pelzo
