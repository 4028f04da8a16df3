#pragma once

#include "bonuses/shared/Labels.h"
#include "bonuses/zorb/ZorbParametersForwarder.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"

namespace Pelzo::Games {

/// Writes the wheel's win times the line bet, and then presents that.
class ZorbSummaryScreenController : public FlowStep {
 public:
  static void Describe(Description<ZorbSummaryScreenController>& d);

 protected:
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override { presentationDelay.Interrupt(callDelayFinished); }

 private:
  DelayObject presentationDelay;
  Labels wheelWinText;
  Labels lineBetText;
  Labels totalWinText;
  Ref<ZorbParametersForwarder> zorbParametersForwarder;
  Ref<BetInfoForwarder> betInfoForwarder;
};

}  // namespace Pelzo::Games
