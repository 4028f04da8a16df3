#include "bonuses/shared/BonusSceneController.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

void BonusSceneController::Describe(Description<BonusSceneController>& d) {
  d.Base<SceneControllerBase>().Field("sceneCamera", &BonusSceneController::sceneCamera);
}

void BonusSceneController::WakeStep() {
  // Every scene is active while the game loads, and the lobby is still in sight then.
  if (sceneCamera) sceneCamera->SetEnabled(false);
}

void BonusSceneController::ShowScene() {
  SceneControllerBase::ShowScene();
  SetShown(true);
  if (GameLoadUtility::GameLoaded() || !IsBonus()) return;
  // A game that starts in its bonus takes no way in, which would have done this.
  GameLoadUtility::RunAfterGameLoaded(whileEnabled,
                                      {this, [] { Instance<ICabinetManager>().DisableNonSpinButtons(); }});
}

void BonusSceneController::HideScene() {
  SceneControllerBase::HideScene();
  SetShown(false);
}

void BonusSceneController::SetShown(bool on) {
  shown = on;
  if (sceneCamera) sceneCamera->SetEnabled(on);
  Owner().SetActive(on);
}

void BonusSceneController::UpdateData(const INetworkData& message) {
  if (IsMachineInfo(message)) {
    Guarded([&] { ProcessMachineInfo(message); });
    InvokeFinishedLoading();
  } else if (const SpinReply spin = SpinReply::Of(message)) {
    ProcessSpin(spin);
  }
}

void BonusSceneController::ProcessMachineInfo(const INetworkData& message) {
  if (const INetworkData data = message["data"]) ForwardToAll(dataForwarders, data);
}

void BonusSceneController::ProcessError(const INetworkData& errorData) {
  if (shown && IsSpinCommand(errorData)) SpinRefused();
}

}  // namespace Pelzo::Games
