#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/meters/MeterBase.h"
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

/// Sets the meters of points and pointers. A reply sets them to what they were before its spin, which is yet to land.
class DelayedSetPointerMeters : public InstantStep {
 public:
  static void Describe(Description<DelayedSetPointerMeters>& d);

  void DisplayMeters(bool addPointsFromSpin) const;

 protected:
  void WakeStep() override;
  void EnableStep() override { DisplayMeters(true); }
  void Act() override { DisplayMeters(addSpinPointsOnDelay); }

 private:
  void OnDataReceived(const ForwarderData& data);

  Ref<GenericDataForwarderBase> dataForwarder;
  Ref<MeterBase> pointersMeter;
  Ref<MeterBase> totalPointsMeter;
  bool addSpinPointsOnDelay = false;

  WheelCounts counts;
};

}  // namespace Pelzo::Games
