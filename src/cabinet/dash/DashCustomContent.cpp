#include "cabinet/dash/DashCustomContent.h"

namespace Pelzo {

PELZO_REGISTER(DashCustomContent);

void DashCustomContent::CustomDashInfo::Describe(Description<CustomDashInfo>& d) {
  d.Field("positionType", &CustomDashInfo::positionType).Field("position", &CustomDashInfo::position);
}

void DashCustomContent::Describe(Description<DashCustomContent>& d) {
  d.Field("customDashPositions", &DashCustomContent::customDashPositions);
}

Object* DashCustomContent::GetPositionObject(CustomDashPositions item) const {
  const auto found = std::ranges::find(customDashPositions, item, &CustomDashInfo::positionType);
  return found == customDashPositions.end() ? nullptr : found->position.Get();
}

}  // namespace Pelzo
