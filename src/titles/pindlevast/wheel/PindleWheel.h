#pragma once

#include "bonuses/wheels/WheelPowerhitSummary.h"
#include "engine/flow/contract/DelayObject.h"
#include "titles/pindlevast/summary/PindleWheelSummary.h"

namespace Pelzo::Games {

/// A wheel whose summary adds up its pointers before the dash rolls up.
class PindleWheel : public Wheel {
 public:
  static void Describe(Description<PindleWheel>& d);

 protected:
  void WheelRing_WheelSpinComplete() override;
  Routine PresentSummary() override;
  void WheelBonusPresentationElements_SummarySlammedEvent() override;

 private:
  Ref<PindleWheelSummary> sumaryComponents;
  /// It is not waited for.
  DelayObject onWheelSpinCompleteDelay;
};

class PindlePowerHitRestartDelay : public WheelPowerhitSummary {};

}  // namespace Pelzo::Games
