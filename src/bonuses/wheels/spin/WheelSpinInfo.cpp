#include "bonuses/wheels/spin/WheelSpinInfo.h"

#include "runtime/core/Random.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSpinInfo);

void WheelSpinInfo::WheelTypeSpecificInfo::Describe(Description<WheelTypeSpecificInfo>& d) {
  d.Field("minSpinTime", &WheelTypeSpecificInfo::minSpinTime)
      .Field("decelerationTime", &WheelTypeSpecificInfo::decelerationTime);
}

void WheelSpinInfo::Describe(Description<WheelSpinInfo>& d) {
  d.Field("maxRotationSpeed", &WheelSpinInfo::maxRotationSpeed)
      .Field("acceleration", &WheelSpinInfo::acceleration)
      .Field("maxCreepSegments", &WheelSpinInfo::maxCreepSegments)
      .Field("creepSpeed", &WheelSpinInfo::creepSpeed)
      .Field("wheelInfo", &WheelSpinInfo::wheelInfo);
}

SpinTuning WheelSpinInfo::SetupData(WheelRotation rotation, bool enableCreep, float segmentDegrees) const {
  const float sign = SignOf(rotation);
  const int segmentsToCreep = enableCreep ? Random::Instance().Integer(0, maxCreepSegments) : 0;
  return {.MaxRotationSpeed = sign * maxRotationSpeed,
          .Acceleration = sign * acceleration,
          .CreepSpeed = sign * creepSpeed,
          .CreepDistance = sign * segmentsToCreep * segmentDegrees,
          .DecelerationTime = Timing().decelerationTime,
          .MinSpinTime = Timing().minSpinTime};
}

}  // namespace Pelzo::Games
