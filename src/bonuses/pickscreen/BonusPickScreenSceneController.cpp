/*
 * Runs a scene in which the player presses one of several buttons, sends that pick to the server
 * and reveals the answer. The reply reaches ProcessSpin, which gives the buttons their wins and
 * lets the chosen one reveal, and PresentationComplete then reports the scene's play as finished.
 * `pickedButton` ties these steps together: it is empty on the way in, set by ButtonPicked and
 * emptied again by a refusal. Whether the player is skipping is kept outside the scene, so that a
 * skip can last through the transitions around it.
 */
#include "bonuses/pickscreen/BonusPickScreenSceneController.h"

namespace Pelzo::Games {
namespace {

// The flag belongs to no single controller, so steps such as BonusPickScreenSlammableDelay can
// read and change it through the static methods.
struct PickScreenSlam : Singleton<PickScreenSlam> {
  bool slammed = false;
};

}  // namespace

PELZO_REGISTER(BonusPickScreenSceneController);

void BonusPickScreenSceneController::Describe(Description<BonusPickScreenSceneController>& d) {
  using Controller = BonusPickScreenSceneController;
  d.Base<BonusSceneController>()
      .Field("pickButtons", &Controller::pickButtons, Required)
      .Field("allowSlam", &Controller::allowSlam)
      .Field("slamButton", &Controller::slamButton)
      .Field("themeMusic", &Controller::themeMusic)
      .Field("nagController", &Controller::nagController);
}

bool BonusPickScreenSceneController::Slammed() { return PickScreenSlam::Instance().slammed; }

void BonusPickScreenSceneController::BeginSlam() { PickScreenSlam::Instance().slammed = true; }

void BonusPickScreenSceneController::EndSlam() { PickScreenSlam::Instance().slammed = false; }

void BonusPickScreenSceneController::ShowScene() {
  BonusSceneController::ShowScene();
  // A scene that is shown again after a pick keeps its buttons off, so no second pick can be made.
  EnableButtons(!pickedButton);
  if (themeMusic) themeMusic->OnShowScene();
}

void BonusPickScreenSceneController::HideScene() {
  BonusSceneController::HideScene();
  EnableButtons(false);
  if (themeMusic) themeMusic->HideScene();
}

void BonusPickScreenSceneController::PerformTransitionToScene(const std::string& previousScene,
                                                              DelayFinished transitionFinished) {
  pickedButton = nullptr;
  EnableButtons(false);
  // The scene's own handler joins the caller's callbacks, and the buttons stay off until the
  // transition has finished.
  transitionFinished += {this, &BonusPickScreenSceneController::OnTransitionIntoComplete};
  BonusSceneController::PerformTransitionToScene(previousScene, std::move(transitionFinished));
}

void BonusPickScreenSceneController::PerformTransitionFromScene(const std::string&, DelayFinished transitionFinished) {
  EnableButtons(false);
  ReleaseSlamButton();
  // The caller waits for its callback even if nothing was picked, and an empty DelayObject
  // finishes at once.
  if (!pickedButton) return DelayObject().Perform(std::move(transitionFinished));
  // The skip goes on into the next steps only if this button's reveal was skipped. The flag must
  // be settled before the transition starts, because steps in it may read it.
  pickedButton->Slammed() ? BeginSlam() : EndSlam();
  pickedButton->transitionOutDelay.Perform(std::move(transitionFinished));
}

void BonusPickScreenSceneController::WakeStep() {
  BonusSceneController::WakeStep();
  for (const auto& button : pickButtons) {
    button->PickButtonPressedEvent += {this, [this, button] { ButtonPicked(*button); }};
  }
  choice.RefusedEvent += {this, &BonusPickScreenSceneController::PickRefused};
}

void BonusPickScreenSceneController::DisableStep() {
  BonusSceneController::DisableStep();
  ReleaseSlamButton();
}

void BonusPickScreenSceneController::ProcessMachineInfo(const INetworkData& message) {
  // A game that begins in this scene has no way in, on which an earlier game's skip would be forgotten.
  EndSlam();
  // The pick values come before the last spin is processed, and are looked up under this scene's
  // name.
  ProcessPickValues(message.At("data.machineInfo")[sceneName].List<std::string>("PickValues"));
  if (const SpinReply lastSpin = SpinReply::Of(message)) ProcessSpin(lastSpin);
}

void BonusPickScreenSceneController::ProcessSpin(const SpinReply& spin) {
  BonusSceneController::ProcessSpin(spin);
  if (Owner().IsActiveInHierarchy() && spin.Scene() == sceneName) ProcessWinValues(spin);
}

void BonusPickScreenSceneController::EnableButtons(bool enable) {
  for (const auto& button : pickButtons) button->EnableInput(enable);
  if (nagController) nagController->Nag(enable);
}

void BonusPickScreenSceneController::OnTransitionIntoComplete() {
  EnableButtons(true);
  // A skip from before lasts through the way in and ends here, so this scene's own reveal is not
  // skipped by it.
  EndSlam();
}

void BonusPickScreenSceneController::ButtonPicked(PickScreenButton& button) {
  // The button is remembered before the pick is sent, since both the reply and a refusal are
  // handled through it.
  pickedButton = button;
  EnableButtons(false);
  choice.SendPick(button.pick);
}

void BonusPickScreenSceneController::ProcessPickValues(const std::vector<std::string>& values) {
  // Values and buttons are matched by position, and the shorter list sets the limit. With 3 values
  // and 5 buttons, the last two buttons keep the pick they had.
  for (std::size_t i = 0; i < std::min(values.size(), pickButtons.size()); ++i) pickButtons[i]->pick = values[i];
}

// The wins are written in any case, but the presentation goes on only in a shown scene. A reply
// that leads back to this scene stops there, and so does one without a next scene when nothing was
// picked. One without a next scene after a pick is still revealed.
void BonusPickScreenSceneController::ProcessWinValues(const SpinReply& spin) {
  const auto wins = spin.Result().List<std::int64_t>("BonusPickParameters.AvailablePickWins");
  for (std::size_t i = 0; i < std::min(wins.size(), pickButtons.size()); ++i) pickButtons[i]->SetWin(wins[i]);
  // A game that loads after the pick begins in the next scene, and has nothing to present here.
  if (!IsShown() || spin.NextScene() == sceneName || (spin.NextScene().empty() && !pickedButton)) return;
  // The skip is set up before the reveal, which may finish inside OnDataReceived.
  // PresentationComplete then finds the subscription and can clear it.
  EnableSlam();
  if (!pickedButton) return PresentationComplete();
  pickedButton->OnDataReceived({this, &BonusPickScreenSceneController::PresentationComplete});
}

void BonusPickScreenSceneController::PickRefused() {
  // The pick is forgotten along with its presentation, so that a later ShowScene turns the buttons
  // on again.
  std::exchange(pickedButton, nullptr)->Withdraw();
  EnableButtons(IsShown());
}

void BonusPickScreenSceneController::EnableSlam() {
  if (!allowSlam || !slamButton) return;
  slamButton->TakeControl(true);
  whileRevealing.Add(slamButton->ButtonPressedEvent, {this, &BonusPickScreenSceneController::SlamReveal});
}

void BonusPickScreenSceneController::SlamReveal() {
  slamButton->Enable(false);
  ReleaseSlamButton();
  if (!pickedButton) return;
  // The flag is set first because the button's Slam calls PresentationComplete directly, and
  // whatever follows from that may already ask Slammed().
  BeginSlam();
  pickedButton->Slam();
}

void BonusPickScreenSceneController::ReleaseSlamButton() {
  whileRevealing.Clear();
  if (slamButton) slamButton->ReleaseControl();
}

void BonusPickScreenSceneController::PresentationComplete() {
  // Only the subscription ends here. Unless SlamReveal has already given the dash button back, it
  // stays under control until the scene is left or disabled.
  whileRevealing.Clear();
  InvokeAllPlayElementsFinished();
}

}  // namespace Pelzo::Games
