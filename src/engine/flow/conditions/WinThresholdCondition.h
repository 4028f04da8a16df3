/*
 * Holds a win amount and a bet amount and passes on their ratio.
 */
#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"

namespace Pelzo::Games {

/// Passes when the last spin won at least so many times its bet.
class WinThresholdCondition : public ConditionalBase {
 public:
  static void Describe(Description<WinThresholdCondition>& d);

 protected:
  void WakeStep() override;
  virtual void OnWinDataReceived(const WinList& wins);
  virtual void OnBetInfoReceived(const IBetInfo& betInfo);

 private:
  // The bet is tested first, which also prevents a division by zero. The division drops the
  // remainder, which is harmless against a whole threshold: 250 won on 100 gives 2, which meets 2
  // but not 3.
  void Judge() { SetPasses(betAmount > 0 && winAmount / betAmount >= threshold); }

  ThresholdType thresholdType = ThresholdType::TotalWin;
  Ref<WinsForwarder> winsForwarder;
  Ref<IBetInfoForwarder> betForwarder;
  int threshold = 0;
  std::int64_t betAmount = 0;
  std::int64_t winAmount = 0;
};

}  // namespace Pelzo::Games
