#pragma once

#include "bonuses/wheels/Wheel.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/contract/FlowStep.h"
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

/// The presentation for a player who comes back after the spin.
class PindlePowerHitRestartDelay : public InstantStep {
 public:
  static void Describe(Description<PindlePowerHitRestartDelay>& d);

 protected:
  void Act() override { wheel->StartPowerhitSummary(); }

 private:
  Ref<Wheel> wheel;
};

}  // namespace Pelzo::Games
