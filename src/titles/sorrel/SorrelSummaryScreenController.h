#pragma once

#include "bonuses/freegames/SummaryScreenController.h"

namespace Pelzo::Games {

/// A summary that stays for a second at least: whatever would end it sooner takes effect then.
class SorrelSummaryScreenController : public SummaryScreenController {
 public:
  static void Describe(Description<SorrelSummaryScreenController>& d);

  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  void InterruptReset(bool callDelayFinished) override;

 protected:
  void DisableStep() override;

 private:
  void AllowInterrupts();

  Labels totalWinTexts;

  RoutineHandle firstSecond;
  /// An interrupt that came too early, and whether it asked for the completion.
  std::optional<bool> heldInterrupt;
  bool canBeInterrupted = true;
};

}  // namespace Pelzo::Games
