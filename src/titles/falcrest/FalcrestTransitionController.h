#pragma once

#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Games {

/// Leaves the swap of two scenes to a step, which must show the one and hide the other.
class FalcrestTransitionController : public TransitionController {
 public:
  static void Describe(Description<FalcrestTransitionController>& d);

  /// While that step runs.
  SceneControllerBase* NextScene() const { return nextScene.Get(); }

 protected:
  void PerformSceneSwitch() override;

 private:
  void OnDelayFinished();

  DelayObject transitionDelay;

  Ref<SceneControllerBase> nextScene;
};

}  // namespace Pelzo::Games
