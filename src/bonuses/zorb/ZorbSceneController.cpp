#include "bonuses/zorb/ZorbSceneController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSceneController);

void ZorbSceneController::Describe(Description<ZorbSceneController>& d) {
  d.Base<BonusSceneController>()
      .Field("presentationController", &ZorbSceneController::presentationController, Required)
      .Field("audioPlayer", &ZorbSceneController::audioPlayer, Required)
      .Field("themeMusic", &ZorbSceneController::themeMusic);
}

void ZorbSceneController::WakeStep() {
  BonusSceneController::WakeStep();
  presentationController->AllPlayElementsFinished += {this, [this] { InvokeAllPlayElementsFinished(); }};
  for (const auto& forwarder : dataForwarders) {
    auto* zorb = dynamic_cast<ZorbParametersForwarder*>(forwarder.Get());
    if (!zorb) continue;
    zorb->SceneName = sceneName;
    parameters = zorb;
  }
}

void ZorbSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  audioPlayer->LoadAudio();
  if (themeMusic) themeMusic->OnShowScene();
  presentationController->Activate();
}

void ZorbSceneController::HideScene() {
  BonusSceneController::HideScene();
  if (themeMusic) themeMusic->HideScene();
  audioPlayer->UnloadAudio();
  presentationController->Deactivate();
}

void ZorbSceneController::PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished) {
  presentationController->OnTransitionStart();
  const DelayFinished allowSpin(presentationController.Get(), &ZorbPresentationController::OnTransitionStop);
  BonusSceneController::PerformTransitionToScene(previousScene, allowSpin + transitionFinished);
}

void ZorbSceneController::UpdateData(const INetworkData& message) {
  if (IsSpinCommand(message)) ForwardToAll(dataForwarders, message["data"]);
  BonusSceneController::UpdateData(message);
}

void ZorbSceneController::ProcessMachineInfo(const INetworkData& message) {
  BonusSceneController::ProcessMachineInfo(message);
  const SpinReply lastSpin = SpinReply::Of(message);
  if (lastSpin.Scene() == sceneName) ForwardToAll(dataForwarders, lastSpin.Node());
}

void ZorbSceneController::ProcessSpin(const SpinReply& spin) {
  BonusSceneController::ProcessSpin(spin);
  if (!presentationController->AwaitsReply()) return;
  if (parameters->Latest().HasStops()) return presentationController->SignalDataAvailable();
  // The rings would turn for ever. If the server has moved on, so does the game, once it has heard this reply too.
  if (spin.NextScene().empty() || spin.NextScene() == sceneName) return SpinRefused();
  After(0, {this, [this] { InvokeAllPlayElementsFinished(); }});
}

void ZorbSceneController::SpinRefused() {
  if (!presentationController->AwaitsReply()) return;
  audioPlayer->StopRingSound(ZorbRing::Inner);
  presentationController->Activate();
}

}  // namespace Pelzo::Games
