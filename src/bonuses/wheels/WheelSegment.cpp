/*
 * Puts a wedge back to rest and switches between its two canvases, which are set to opposite
 * states in one place.
 */
#include "bonuses/wheels/WheelSegment.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSegment);

void WheelSegment::Describe(Description<WheelSegment>& d) {
  d.Field("wedgeParent", &WheelSegment::wedgeParent, Required)
      .Field("wedgeIndividualCanvas", &WheelSegment::wedgeIndividualCanvas)
      .Field("wedgeGroupCanvas", &WheelSegment::wedgeGroupCanvas);
}

void WheelSegment::ResetWedge() const {
  // Goes through the virtual GrowClip, so a subclass's own clip is rewound too.
  GrowClip().PoseFirstFrame();
  DimClip().PoseFirstFrame();
  SingleOut(false);
}

void WheelSegment::SingleOut(bool on) const {
  SetActive(wedgeIndividualCanvas, on);
  SetActive(wedgeGroupCanvas, !on);
}

}  // namespace Pelzo::Games
