#include "casino/social/accounts/AccountLink.h"

#include "runtime/core/Object.h"
#include "runtime/drawing/OpacityGroup.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AccountLink);

void AccountLink::Enable() {
  TextButton::Enable();
  Ref(Owner().Find<OpacityGroup>())->opacity = 1;
}

void AccountLink::Disable() {
  TextButton::Disable();
  Ref(Owner().Find<OpacityGroup>())->opacity = 0.4f;
}

}  // namespace Pelzo::Casino
