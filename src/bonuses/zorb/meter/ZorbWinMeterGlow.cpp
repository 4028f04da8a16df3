/*
 * Connects the win meter's light to its described actions, and guards the reset.
 */
#include "bonuses/zorb/meter/ZorbWinMeterGlow.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbWinMeterGlow);

void ZorbWinMeterGlow::Describe(Description<ZorbWinMeterGlow>& d) {
  d.Field("staticOnComponent", &ZorbWinMeterGlow::staticOn)
      .Field("stageComponents", &ZorbWinMeterGlow::stages)
      .Field("resetComponent", &ZorbWinMeterGlow::reset);
}

void ZorbWinMeterGlow::DeactivateMeterGlow() const {
  // Skipped while the component is off; EnableStep performs the same reset when it comes on.
  if (IsActiveAndEnabled()) reset.Perform();
}

}  // namespace Pelzo::Games
