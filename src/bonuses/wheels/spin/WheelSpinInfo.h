#pragma once

#include "bonuses/wheels/spin/SpinPlan.h"
#include "bonuses/wheels/spin/WheelRotation.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// How fast and how long a wheel spins. All of its numbers must be positive.
class WheelSpinInfo : public Component {
 public:
  struct WheelTypeSpecificInfo {
    static void Describe(Description<WheelTypeSpecificInfo>& d);

    float minSpinTime = 6.5f;
    float decelerationTime = 4.5f;
  };

  static void Describe(Description<WheelSpinInfo>& d);

  /// The tuning of one spin. With creep, it draws over how many wedges of that size.
  SpinTuning SetupData(WheelRotation rotation, bool enableCreep, float segmentDegrees) const;

 protected:
  virtual const WheelTypeSpecificInfo& Timing() const { return wheelInfo; }

 private:
  float maxRotationSpeed = 400;
  float acceleration = 400;
  /// The draw stays below it.
  int maxCreepSegments = 3;
  float creepSpeed = 25;
  WheelTypeSpecificInfo wheelInfo;
};

}  // namespace Pelzo::Games
