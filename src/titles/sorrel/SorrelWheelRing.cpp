/*
 * Finds where a wheel of unequal wedges must stop and starts the spin to that angle. SpinWheel
 * asks GetStopAngle for the angle at SegmentOffset and hands it to the rotation controller. Both
 * need the segment and controller types registered here, and log an error when they meet another.
 */
#include "titles/sorrel/SorrelWheelRing.h"

#include <ranges>

#include "runtime/base/Log.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelWheelSegment);
PELZO_REGISTER(SorrelWheelRotationController);
PELZO_REGISTER(SorrelWheelRing);

void SorrelWheelSegment::Describe(Description<SorrelWheelSegment>& d) {
  d.Base<WheelSegment>().Field("normalizedWedgeAngle", &SorrelWheelSegment::normalizedWedgeAngle);
}

Playable SorrelWheelSegment::GrowClip() const {
  // A segment without this clip grows as its base does.
  const Playable ofFreeGames = ClipNamed(FG_LEFT);
  return ofFreeGames ? ofFreeGames : WheelSegment::GrowClip();
}

float SorrelWheelRing::GetStopAngle(int stopIndex) const {
  // With two leading wedges of a quarter each, stop 2 gives half of WHEEL_DEGREES. A stop of 0 or
  // less gives all of it.
  float angle = WHEEL_DEGREES;
  for (const auto& segment : Segments() | std::views::take(std::max(stopIndex, 0))) {
    const auto* wedge = dynamic_cast<const SorrelWheelSegment*>(segment.Get());
    if (!wedge) {
      Log::Error("2x Sorrels Gyrefest requires that each wheel segment be a SorrelWheelSegment.");
      return 0;
    }
    angle -= wedge->Degrees();
  }
  return angle;
}

void SorrelWheelRing::SpinWheel(float initialSpeed, WheelRotation rotation, bool enableTeasing) {
  auto* controller = dynamic_cast<SorrelWheelRotationController*>(wheelRotationController.Get());
  if (controller) return controller->SpinTo(GetStopAngle(SegmentOffset), initialSpeed, rotation, enableTeasing);
  Log::Error("2x Sorrels Gyrefest requires that the wheel rotation controller be a SorrelWheelRotationController.");
}

}  // namespace Pelzo::Games
