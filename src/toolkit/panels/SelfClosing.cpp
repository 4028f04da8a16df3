#include "toolkit/panels/SelfClosing.h"

namespace Pelzo {

PELZO_REGISTER(SelfClosingAnimatedComponent);
PELZO_REGISTER(SelfClosingReversableAnimatedComponent);

}  // namespace Pelzo
