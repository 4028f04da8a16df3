/*
 * Describes the one field of an opacity group, its opacity.
 */
#include "runtime/drawing/OpacityGroup.h"

namespace Pelzo {

PELZO_REGISTER(OpacityGroup);

void OpacityGroup::Describe(Description<OpacityGroup>& d) { d.Field("opacity", &OpacityGroup::opacity); }

}  // namespace Pelzo
