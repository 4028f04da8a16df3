#pragma once

#include "bonuses/wheels/WheelBonusPresentationElements.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/game/TransitionController.h"

// Two ways to show the wedge that won on the way back to the base game. Content cannot refer from one scene to another,
// so both go by the name of the wheel's scene.

namespace Pelzo::Games {

/// Shows it from the swap of the scenes until the way into the base game has ended.
class WheelBonusTransitionController : public TransitionController {
 public:
  static void Describe(Description<WheelBonusTransitionController>& d);

 protected:
  void WakeStep() override;
  void PerformSceneSwitch() override;

 private:
  const TransitionSettings* WayToWheel() const;
  void FinishedTransitionHandler(const std::string& scene);

  /// Of the settings that lead from the base game to the wheel.
  int wheelBonusTraisitionSettingIndex = 0;
};

/// Shows it from this step until its cleanup.
class Delayed_WB_BG_Transition : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<Delayed_WB_BG_Transition>& d);

  void Cleanup() override;

 protected:
  void Act() override;

 private:
  std::string wheelSceneName = "Wheel";
};

}  // namespace Pelzo::Games
