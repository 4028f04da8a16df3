#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/shared/Labels.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Shows what the free games have won, or only that they are over if that is nothing.
class SummaryScreenController : public FlowStep {
 public:
  static void Describe(Description<SummaryScreenController>& d);

 protected:
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;
  void DisableStep() override { currentDelayElement = nullptr; }

  const IFreeGamesParameters& FreeGamesData() const { return freeGamesParametersForwarder->Latest(); }

 private:
  DelayObject creditWinnerComponent;
  DelayObject bonusCompleteComponent;
  Ref<ITextSink> totalWinText;
  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;

  DelayObject currentDelayElement;
};

}  // namespace Pelzo::Games
