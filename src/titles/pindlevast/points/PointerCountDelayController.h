#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/flow/sequencers/Sequencer.h"

namespace Pelzo::Games {

/// A chain that leaves out the steps for pointers which the player has not earned.
class PointerCountDelayController : public FlowStep {
 public:
  struct Delay {
    static void Describe(Description<Delay>& d);

    DelayObject delayElement;
    bool waitForActiveDelays = true;
    int requiredPointers = -1;
  };

  static void Describe(Description<PointerCountDelayController>& d);

 protected:
  void Perform() override;
  void Interrupt() override { dynamicDelayController.InterruptReset(false); }

 private:
  Ref<GenericDataForwarderBase> pointerDataForwarder;
  std::vector<Delay> delays;

  Sequencer dynamicDelayController;
};

}  // namespace Pelzo::Games
