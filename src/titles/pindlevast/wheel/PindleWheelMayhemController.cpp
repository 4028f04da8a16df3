/*
 * Sets the wheel's look from whether mayhem was triggered, by posing one clip at either end.
 */
#include "titles/pindlevast/wheel/PindleWheelMayhemController.h"

namespace Pelzo::Games {

PELZO_REGISTER(PindleWheelMayhemController);

void PindleWheelMayhemController::Describe(Description<PindleWheelMayhemController>& d) {
  d.Base<WheelCountsDisplay>()
      .Field("mayhemAnimation", &PindleWheelMayhemController::mayhemAnimation)
      .Field("mayhemClip", &PindleWheelMayhemController::mayhemClip);
}

void PindleWheelMayhemController::ShowAll() {
  const Playable look = Playable::Adding(mayhemAnimation.Get(), mayhemClip);
  // Both cases set a pose, so a wheel dressed for mayhem goes back to plain when it is over.
  MayhemTriggered() ? look.PoseLastFrame() : look.PoseFirstFrame();
}

}  // namespace Pelzo::Games
