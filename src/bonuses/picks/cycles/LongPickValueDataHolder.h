#pragma once

#include <map>

#include "bonuses/picks/cycles/PickListeners.h"
#include "host/network/messages/INetworkData.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// The coins of each cycle. The first pick gets the first value, whichever item it was, and so on.
class LongPickValueDataHolder : public Component {
 public:
  /// A cycle that comes without values has none, whatever an earlier reply brought.
  void ParseCycleData(int cycle, const INetworkData& node);
  /// Deals the values out, and says whether there are enough for the picks. The items that were passed over get the
  /// rest only if that comes out even.
  bool RequestDataForPicks(int cycle, const std::vector<int>& pickedIndices, const std::vector<int>& nonPickedIndices);
  void ResetData() { pickValuesData.clear(); }

  /// Those of the picks, and then those of the items that were passed over.
  PickValues<std::int64_t> DealtValues(int cycle) const;
  std::int64_t CalculateCycleWin(int cycle) const;
  std::int64_t CalculateTotalWin() const;

 private:
  struct PickCycleValueData {
    std::vector<std::int64_t> values;
    PickValues<std::int64_t> dealt;
    std::int64_t win = 0;
  };

  std::map<int, PickCycleValueData> pickValuesData;
};

}  // namespace Pelzo::Games
