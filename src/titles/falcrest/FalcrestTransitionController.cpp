#include "titles/falcrest/FalcrestTransitionController.h"

namespace Pelzo::Games {

PELZO_REGISTER(FalcrestTransitionController);

void FalcrestTransitionController::Describe(Description<FalcrestTransitionController>& d) {
  d.Base<TransitionController>().Field("transitionDelay", &FalcrestTransitionController::transitionDelay);
}

void FalcrestTransitionController::PerformSceneSwitch() {
  BeginChangeScenes(CurrentSceneName(), NextSceneName());
  nextScene = LoadedScenes().Find(NextSceneName());
  transitionDelay.Perform({this, &FalcrestTransitionController::OnDelayFinished});
}

void FalcrestTransitionController::OnDelayFinished() {
  nextScene = nullptr;
  // A game that unloads meanwhile has called the switch off.
  if (!SceneChangePending()) return;
  const std::string previous = CurrentSceneName();
  MakeNextSceneCurrent();
  FinishedChangeScenes(CurrentSceneName());
  CurrentScene()->PerformTransitionToScene(previous, {this, &FalcrestTransitionController::FinishTransitionProcess});
}

}  // namespace Pelzo::Games
