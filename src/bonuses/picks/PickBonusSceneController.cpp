/*
 * Fits a pick presentation into the life of a bonus scene. Showing the scene initializes it, the
 * end of the transition in starts it, leaving stops it, and hiding cleans it up. When all picks
 * are complete the scene reports its play elements as finished. A powerhit that names this scene
 * runs a flow of its own and then resumes the presentation.
 */
#include "bonuses/picks/PickBonusSceneController.h"

#include "host/network/messages/ServerCommands.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickBonusSceneController);

void PickBonusSceneController::Describe(Description<PickBonusSceneController>& d) {
  d.Base<BonusSceneController>()
      .Field("featureName", &PickBonusSceneController::featureName)
      .Field("pickPresenation", &PickBonusSceneController::pickPresenation, Required)
      .Field("powerHitFlow", &PickBonusSceneController::powerHitFlow);
}

void PickBonusSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  pickPresenation->Initialize();
  // Kept in a group that HideScene clears, so showing the scene again does not leave the handler
  // attached twice.
  whileShown.Add(pickPresenation->AllPicksComplete, {this, &PickBonusSceneController::InvokeAllPlayElementsFinished});
}

void PickBonusSceneController::HideScene() {
  pickPresenation->Cleanup();
  whileShown.Clear();
  BonusSceneController::HideScene();
}

void PickBonusSceneController::PerformTransitionToScene(const std::string& previousScene,
                                                        DelayFinished transitionFinished) {
  // Has to be added before the object is moved into the base call, since it must not be used here
  // after that.
  transitionFinished += {this, &PickBonusSceneController::OnTransitionInComplete};
  BonusSceneController::PerformTransitionToScene(previousScene, std::move(transitionFinished));
}

void PickBonusSceneController::PerformTransitionFromScene(const std::string& nextScene,
                                                          DelayFinished transitionFinished) {
  // Picking is halted before the base class begins to leave, so the presentation does not run on
  // during the transition.
  pickPresenation->StopPresentation();
  BonusSceneController::PerformTransitionFromScene(nextScene, std::move(transitionFinished));
}

void PickBonusSceneController::AllDataForwarded(const std::string& command) {
  // Loading counts as finished once the machine info has been passed on. Other commands are
  // ignored.
  if (command == ServerCommands::GetMachineInfo) InvokeFinishedLoading();
}

void PickBonusSceneController::Powerhit(const std::string& powerhitFeature, const std::optional<IPowerhitData>&) {
  // Either name will do, and a powerhit for another feature returns before the spin is resumed.
  if (powerhitFeature != sceneName && powerhitFeature != featureName) return;
  Instance<ICasinoManager>().ResumeSpin();
  powerHitFlow.Perform({this, &PickBonusSceneController::OnPowerHitFlowComplete});
}

}  // namespace Pelzo::Games
