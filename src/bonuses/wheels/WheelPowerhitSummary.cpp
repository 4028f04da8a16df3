/*
 * Registers the step and binds its one field, the wheel, which content must supply.
 */
#include "bonuses/wheels/WheelPowerhitSummary.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelPowerhitSummary);

void WheelPowerhitSummary::Describe(Description<WheelPowerhitSummary>& d) {
  d.Field("wheel", &WheelPowerhitSummary::wheel, Required);
}

}  // namespace Pelzo::Games
