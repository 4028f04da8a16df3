/*
 * Builds its sequence afresh at each run from the delays whose required pointers are reached,
 * keeping their configured order, and finishes with that sequence.
 */
#include "titles/pindlevast/points/PointerCountDelayController.h"

#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

PELZO_REGISTER(PointerCountDelayController);

void PointerCountDelayController::Delay::Describe(Description<Delay>& d) {
  d.Field("delayElement", &Delay::delayElement)
      .Field("waitForActiveDelays", &Delay::waitForActiveDelays)
      .Field("requiredPointers", &Delay::requiredPointers);
}

void PointerCountDelayController::Describe(Description<PointerCountDelayController>& d) {
  d.Field("pointerDataForwarder", &PointerCountDelayController::pointerDataForwarder)
      .Field("delays", &PointerCountDelayController::delays);
}

void PointerCountDelayController::Perform() {
  // The elements must not be cleared under a sequence that is still running.
  if (dynamicDelayController.SequenceRunning()) return;
  // Without a forwarder the count stays -1, so only delays that require -1 or less remain, which
  // is the default.
  int pointerCount = -1;
  if (pointerDataForwarder) pointerDataForwarder->Data().FetchData(PindleFreeGamesData::WHEEL_POINTERS, pointerCount);

  dynamicDelayController.ClearDelayElements();
  for (const Delay& delay : delays) {
    // With two pointers, a delay requiring 2 stays and one requiring 3 is left out.
    if (delay.requiredPointers > pointerCount) continue;
    dynamicDelayController.AddDelayElement(delay.delayElement, delay.waitForActiveDelays);
  }
  FinishWith(dynamicDelayController);
}

}  // namespace Pelzo::Games
