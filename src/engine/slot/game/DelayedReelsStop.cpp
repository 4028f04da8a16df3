#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// Slams the reels if they spin, also when it is only interrupted.
class DelayedReelsStop : public FlowStep {
 public:
  static void Describe(Description<DelayedReelsStop>& d) {
    d.Field("reelController", &DelayedReelsStop::reelController, Required);
  }

 private:
  void Perform() override { FinishAtEndState(); }
  void Interrupt() override {
    if (reelController) reelController->Slam();
  }

  Ref<ReelController> reelController;
};

PELZO_REGISTER(DelayedReelsStop);

}  // namespace Pelzo::Games
