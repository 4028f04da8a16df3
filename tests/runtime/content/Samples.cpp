#include "tests/runtime/content/Samples.h"

namespace Pelzo::Samples {

PELZO_REGISTER(Sheet);
PELZO_REGISTER(Lamp);
PELZO_REGISTER(NeonLamp);
PELZO_REGISTER(Gadget);
PELZO_REGISTER(Socket);

namespace Other {
struct Socket : Component {};
PELZO_REGISTER(Socket);
}  // namespace Other

}  // namespace Pelzo::Samples
