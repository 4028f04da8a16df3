#pragma once

#include <deque>
#include "bonuses/shared/SpriteFlight.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/slot/meters/MeterBase.h"
#include "engine/slot/reels/IReelContainer.h"
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

/// Flies each bonus symbol in the window to the points' meter, one after another, and counts it as it arrives.
class AdditionalPointersDelay : public FlowStep {
 public:
  static void Describe(Description<AdditionalPointersDelay>& d);

 protected:
  void WakeStep() override;
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;

 private:
  void OnDataReceived(const ForwarderData& data);
  void FlyNext();
  void BonusSymbolAnimationComplete();

  std::string symbolToAnimate;
  Ref<GenericDataForwarderBase> wheelPointerData;
  Ref<IReelContainer> reelContainer;
  Ref<MeterBase> totalPointsMeter;
  Ref<MeterBase> totalPointersMeter;
  Ref<SpriteFlight> flight;
  Ref<Object> finalSymbolLocation;
  /// It starts with each arrival, and is not waited for.
  DelayObject onAnimationIterationFinished;

  WheelCounts counts;
  int displayingPoints = 0;
  int displayingPointers = 0;
  std::deque<Ref<SpriteRenderer>> waiting;
};

}  // namespace Pelzo::Games
