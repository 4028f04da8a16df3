#pragma once

#include "bonuses/shared/BonusCoinWithholderBase.h"
#include "bonuses/shared/ParametersForwarder.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

struct IWheelBonusParameters : IBonusParameters {
  /// As the server sent it: check it before indexing.
  int WheelStopIndex = 0;
  int WedgeBaseValue = 0;
  /// The coins for each unit of the wedge's value.
  std::int64_t BetMultiplier = 0;
  std::int64_t TotalBet = 0;
};

/// Takes a spin, or the "data" of the machine's info.
class WheelBonusParametersForwarder : public ParametersForwarder<IWheelBonusParameters> {
 public:
  static void Describe(Description<WheelBonusParametersForwarder>& d);

 protected:
  std::optional<IWheelBonusParameters> ExtractData(const INetworkData& node) override;

 private:
  bool operateIfInactive = false;
};

class WheelBonusCoinWithholder : public BonusCoinWithholderBase<IWheelBonusParameters> {};

}  // namespace Pelzo::Games
