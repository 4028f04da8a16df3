#pragma once

#include "engine/flow/sequencers/DelayController.h"
#include "engine/slot/reels/IReelContainer.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// A chain that can be cut short, after which its caller goes on as if it had ended. Whichever way it ends, all of its
/// steps are put in their end states.
class SlammableDelayController : public DelayController {
 public:
  static void Describe(Description<SlammableDelayController>& d);

  /// It does nothing unless the chain runs.
  virtual void Slam();
  void InterruptReset(bool callDelayFinished) override { FlowStep::InterruptReset(callDelayFinished); }

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  DelayObject onSlamDelay;
  /// The chain runs on until that step has finished.
  bool waitForOnSlamDelay = false;
};

/// Is slammed by a tap in the area of a camera.
class TouchSlammableDelayController : public SlammableDelayController {
 public:
  static void Describe(Description<TouchSlammableDelayController>& d);

 protected:
  void FrameStep() override;

 private:
  std::vector<Ref<Camera>> inputCameras;
};

/// Is slammed when all reels have stopped.
class ReelSlammableDelayController : public SlammableDelayController {
 public:
  static void Describe(Description<ReelSlammableDelayController>& d);

 protected:
  void WakeStep() override;

 private:
  Ref<IReelContainer> reelContainer;
};

}  // namespace Pelzo::Games
