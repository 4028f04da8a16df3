/*
 * Runs the wheel's own summary in place of the base's. PresentSummary starts it, waits the seconds
 * it reports, and only then lets the cabinet roll up the win and the music change. A slam goes to
 * the summary first and then to the base.
 */
#include "titles/pindlevast/wheel/PindleWheel.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(PindleWheel);
PELZO_REGISTER(PindlePowerHitRestartDelay);

void PindleWheel::Describe(Description<PindleWheel>& d) {
  d.Base<Wheel>()
      .Field("sumaryComponents", &PindleWheel::sumaryComponents, Required)
      .Field("onWheelSpinCompleteDelayComponent", &PindleWheel::onWheelSpinCompleteDelay);
}

void PindleWheel::WheelRing_WheelSpinComplete() {
  onWheelSpinCompleteDelay.Perform();
  Wheel::WheelRing_WheelSpinComplete();
}

Routine PindleWheel::PresentSummary() {
  // Slamming is allowed before the summary starts, so that it can be cut short from its first
  // moment.
  Presentation().EnableSummarySlam();
  co_await Seconds(sumaryComponents->StartSummary());
  Instance<ICabinetManager>().PlayWinRollupAnimation();
  CrossfadeBonusAndSummaryMusic();
  co_await Seconds(summaryScreenDuration);
  StopBonusMusic();
  FireSummaryComplete();
}

void PindleWheel::WheelBonusPresentationElements_SummarySlammedEvent() {
  sumaryComponents->SlamSummary();
  Wheel::WheelBonusPresentationElements_SummarySlammedEvent();
}

}  // namespace Pelzo::Games
