#pragma once

#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/IWinData.h"

namespace Pelzo::Games {

/// Tells how long a win should roll up, by how many bets it is worth.
class ThresholdValues : public Component {
 public:
  struct ThresholdInspectorValues {
    static void Describe(Description<ThresholdInspectorValues>& d);
    float multiplier = 0;
    float rollupDuration = 0;
  };

  static void Describe(Description<ThresholdValues>& d);

  /// That of the highest threshold that the award reaches, or 0.
  virtual float FindRollupDuration(std::int64_t awardAmount) const;

 protected:
  void WakeStep() override;
  virtual void BetInfoForwarder_ForwardBetInfo(const IBetInfo& betInfo);

 private:
  Ref<IBetInfoForwarder> betInfoForwarder;
  ThresholdType thresholdType = ThresholdType::TotalWin;
  std::vector<ThresholdInspectorValues> thresholdValues;
  std::int64_t bet = 0;
};

}  // namespace Pelzo::Games
