/*
 * Ties the chase to the life of its scene. Showing the scene resets the presentation and starts
 * the intro; when the light has come to rest, summaryDelay runs and the scene reports its play
 * elements as finished. A player who returns to a held chase skips the intro and gets that report
 * soon after loading. whileShown holds what may call back only while the scene is up, and the
 * button's state follows the transitions.
 */
#include "titles/torvane/gallowin/TorvaneBonusSceneController.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusSceneController);

void TorvaneBonusSceneController::Describe(Description<TorvaneBonusSceneController>& d) {
  using Self = TorvaneBonusSceneController;
  d.Base<BonusSceneController>()
      .Field("bonusPresentationController", &Self::bonusPresentationController, Required)
      .Field("powerHitController", &Self::powerHitController)
      .Field("summaryDelay", &Self::summaryDelay);
}

/// The last spin may be a chase that is long over, which must not run again.
void TorvaneBonusSceneController::ProcessMachineInfo(const INetworkData& message) {
  // These forwarders get the message ahead of the base call, so that RecoveringFromPowerhit is
  // asked after they have seen it.
  for (const auto& forwarder : dataForwarders) {
    if (dynamic_cast<TorvaneBonusPowerHitDataForwarder*>(forwarder.Get())) forwarder->ForwardData(message);
  }
  bonusPresentationController->AllowPresentation = RecoveringFromPowerhit();
  BonusSceneController::ProcessMachineInfo(message);
  // Later replies answer real spins, so they must be able to start the chase again.
  bonusPresentationController->AllowPresentation = true;
}

void TorvaneBonusSceneController::ProcessSpin(const SpinReply& spin) {
  BonusSceneController::ProcessSpin(spin);
  // A reply that names no prize must not let the light run for ever.
  bonusPresentationController->PlayWithoutPrize();
}

void TorvaneBonusSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  bonusPresentationController->ResetBonus();
  // Showing the scene twice in a row would otherwise leave two handlers, and the end of one chase
  // would be reported twice.
  whileShown.Clear();
  if (RecoveringFromPowerhit()) {
    SetButtonState(TorvaneButtonStates::NA);
    // The handler for the chase's end is not added on this path, so this routine alone makes the
    // report.
    return GameLoadUtility::RunAfterGameLoaded(whileShown, {this, [this] { Run(FinishWithFrame()); }});
  }
  whileShown.Add(bonusPresentationController->onPresentationComplete,
                 {this, &TorvaneBonusSceneController::OnBonusPresentationComplete});
  // The handler is in place before the intro starts, so the end of the chase cannot be missed.
  bonusPresentationController->BeginBonusIntro();
}

Routine TorvaneBonusSceneController::FinishWithFrame() {
  co_await EndOfFrame();
  InvokeAllPlayElementsFinished();
}

void TorvaneBonusSceneController::OnBonusPresentationComplete() {
  summaryDelay.Perform({this, [this] { InvokeAllPlayElementsFinished(); }});
}

void TorvaneBonusSceneController::HideScene() {
  BonusSceneController::HideScene();
  // A chase that ends after this no longer leads to the summary.
  whileShown.Clear();
  SetButtonState(TorvaneButtonStates::NA);
}

void TorvaneBonusSceneController::PerformTransitionToScene(const std::string& previousScene,
                                                           DelayFinished transitionFinished) {
  // The button is seen during the transition but takes no spin until the intro has ended.
  SetButtonState(TorvaneButtonStates::SpinDisabled);
  BonusSceneController::PerformTransitionToScene(previousScene, std::move(transitionFinished));
}

void TorvaneBonusSceneController::PerformTransitionFromScene(const std::string& nextScene,
                                                             DelayFinished transitionFinished) {
  SetButtonState(TorvaneButtonStates::NA);
  const DelayFinished clearPowerHit(this, [this] {
    // A player who leaves in mid-summary is shown it again.
    if (powerHitController && IsShown()) powerHitController->ClearPowerhitData();
  });
  // Clearing is joined to the end of the transition, ahead of the caller's own callback, so the
  // held chase outlasts the start of the transition.
  BonusSceneController::PerformTransitionFromScene(nextScene, clearPowerHit + transitionFinished);
}

void TorvaneBonusSceneController::SetButtonState(TorvaneButtonStates state) const {
  bonusPresentationController->SpinButton().SetButtonState(state);
}

}  // namespace Pelzo::Games
