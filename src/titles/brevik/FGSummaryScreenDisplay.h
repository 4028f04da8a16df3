#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/slot/meters/RollupMeterBase.h"

namespace Pelzo::Games {

/// Gives a meter the sum of some named pieces, whenever they arrive.
class FGSummaryScreenDisplay : public Component {
 public:
  static void Describe(Description<FGSummaryScreenDisplay>& d);

 protected:
  void WakeStep() override;

 private:
  void OnDataReceived(const ForwarderData& data);

  Ref<MeterBase> meter;
  Ref<GenericDataForwarder> dataForwarder;
  std::vector<std::string> winNames;
};

class FreeGamesRollupMeter : public RollupMeterBase {};

}  // namespace Pelzo::Games
