#include "toolkit/popups/GenericDialog.h"

namespace Pelzo {

PELZO_REGISTER(GenericDialog);

}  // namespace Pelzo
