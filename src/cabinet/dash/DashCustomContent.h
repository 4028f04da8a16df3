#pragma once

#include "integration/CabinetTypes.h"
#include "runtime/core/Object.h"

namespace Pelzo {

/// The places on the dash at which a game may put something of its own.
class DashCustomContent : public Component {
 public:
  struct CustomDashInfo {
    static void Describe(Description<CustomDashInfo>& d);

    CustomDashPositions positionType = CustomDashPositions::Spin;
    Ref<Object> position;
  };

  static void Describe(Description<DashCustomContent>& d);

  /// Null when there is none.
  Object* GetPositionObject(CustomDashPositions item) const;

 private:
  std::vector<CustomDashInfo> customDashPositions;
};

}  // namespace Pelzo
