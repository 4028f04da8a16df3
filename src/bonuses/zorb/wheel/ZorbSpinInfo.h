#pragma once

#include "bonuses/wheels/spin/WheelSpinInfo.h"
#include "bonuses/zorb/ZorbParameters.h"

namespace Pelzo::Games {

/// How one ring spins. Its times go by the type of the wheel.
class ZorbSpinInfo : public WheelSpinInfo {
 public:
  static void Describe(Description<ZorbSpinInfo>& d);

  WheelType wheelType = WheelType::Add;

 protected:
  const WheelTypeSpecificInfo& Timing() const override;

 private:
  WheelTypeSpecificInfo addInfo;
  WheelTypeSpecificInfo buildInfo;
  WheelTypeSpecificInfo addAndMultiplyInfo;
};

}  // namespace Pelzo::Games
