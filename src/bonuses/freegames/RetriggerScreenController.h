/*
 * Plays one of two screens as a flow step; the parameters choose it ahead of time, and both
 * playing and interrupting go to the chosen one.
 */
#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/shared/Labels.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Announces more free games, with the limit screen if the run can grow no further.
class RetriggerScreenController : public FlowStep {
 public:
  static void Describe(Description<RetriggerScreenController>& d);

 protected:
  void WakeStep() override;
  void Perform() override { FinishWith(currentScreenDelay); }
  void PassInterruptOn(bool callDelayFinished) override { currentScreenDelay.Interrupt(callDelayFinished); }

 private:
  void FreeGamesParametersRecieved(const IFreeGamesParameters& run);

  DelayObject standardRetriggerScreenComponent;
  DelayObject limitRetriggerScreenComponent;
  Labels numGamesRetriggeredText;
  Labels maxFreeGamesText;
  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;

  // Points to one of the two screens above, and is replaced with each set of parameters, so these
  // must arrive before the step is performed.
  DelayObject currentScreenDelay;
};

}  // namespace Pelzo::Games
