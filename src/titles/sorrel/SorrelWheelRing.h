#pragma once

#include "bonuses/wheels/WheelRing.h"

namespace Pelzo::Games {

/// A wedge with a width of its own.
class SorrelWheelSegment : public WheelSegment {
 public:
  static constexpr auto FG_LEFT = "WedgeGrow_FGLeft";

  static void Describe(Description<SorrelWheelSegment>& d);

  float Degrees() const { return WHEEL_DEGREES * normalizedWedgeAngle; }

 protected:
  Playable GrowClip() const override;

 private:
  /// Its share of the circle.
  float normalizedWedgeAngle = 1.f / 22;
};

/// Spins to an angle, where its base spins to one of equal wedges.
class SorrelWheelRotationController : public WheelRotationController {
 public:
  using WheelRotationController::SpinTo;
};

/// A ring of unequal wedges. The pointer ends as far into each as it stands into the first when the ring is at rest.
class SorrelWheelRing : public WheelRing {
 public:
  float GetStopAngle(int stopIndex) const override;
  void SpinWheel(float initialSpeed, WheelRotation rotation, bool enableTeasing) override;
};

}  // namespace Pelzo::Games
