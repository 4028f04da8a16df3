#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// The values of the wedges as the server has them, for a ring that writes them itself.
class WheelSegmentValuesData : public Component {
 public:
  /// Those of the last update, whichever of these components made it.
  static const std::vector<std::int64_t>& WheelSegmentValues();

  void SaveSegmentValuesData(const INetworkData& networkData) { saved = networkData["WheelSegmentValues"]; }
  /// Reads the first list of what was saved. One with anything but numbers gives no values.
  const std::vector<std::int64_t>& UpdateSegmentValues() const;

 private:
  INetworkData saved;
};

}  // namespace Pelzo::Games
