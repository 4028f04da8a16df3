#include "bonuses/zorb/wheel/ZorbSpinInfo.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSpinInfo);

void ZorbSpinInfo::Describe(Description<ZorbSpinInfo>& d) {
  d.Base<WheelSpinInfo>()
      .Field("addInfo", &ZorbSpinInfo::addInfo)
      .Field("buildInfo", &ZorbSpinInfo::buildInfo)
      .Field("addAndMultiplyInfo", &ZorbSpinInfo::addAndMultiplyInfo);
}

const ZorbSpinInfo::WheelTypeSpecificInfo& ZorbSpinInfo::Timing() const {
  return wheelType == WheelType::Add ? addInfo : wheelType == WheelType::Build ? buildInfo : addAndMultiplyInfo;
}

}  // namespace Pelzo::Games
