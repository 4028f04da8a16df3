#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/controls/DashControlLease.h"
#include "engine/flow/controls/GameButtonLease.h"

namespace Pelzo::Games {

/// Waits for a press of a game's button or, without one, of a button borrowed from the dash. Afterwards each is enabled
/// or disabled as it was before.
class DelayedWaitForInput : public FlowStep {
 public:
  static void Describe(Description<DelayedWaitForInput>& d);

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  GameButtonLease targetButton;
  DashControlLease casinoButton;
  bool useBothButtons = false;
  /// Seconds. With 0 it waits without limit.
  float maxWaitTime = 0;
  ButtonSkinsComponent fastForwardMediaComponents;
};

}  // namespace Pelzo::Games
