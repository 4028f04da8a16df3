#pragma once

#include "bonuses/wheels/WheelBonusPresentationElementsWithProgressives.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// Singles out the wedge under each pointer. It leaves the zoom to a step, and the summary to `PindleWheelSummary`.
class PindleWheelPresentationElements : public WheelBonusPresentationElementsWithProgressives {
 public:
  static void Describe(Description<PindleWheelPresentationElements>& d);

  void PlayWheelZoom() override { onWheelSpinStarted.Perform(); }
  void SnapWedgeGrow(const WheelSegments& segments) override;
  void PlayWinScreenSummary() override { ToggleProgressiveBackground(); }
  void ResetPresentationElements() override;

 protected:
  void WakeStep() override;
  void SaveWheelStopIndices() override;
  void ToggleTouchAndDragAnimation(bool play) override;

 private:
  void OnSlam() { onWheelSpinStarted.Interrupt(false); }

  Ref<GenericDataForwarderBase> pindleWheelBonusData;
  DelayObject onWheelSpinStarted;
};

}  // namespace Pelzo::Games
