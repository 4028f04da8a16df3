#include "engine/slot/game/TransitionController.h"

#include <ranges>

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(TransitionController);

void TransitionSettings::Describe(Description<TransitionSettings>& d) {
  d.Field("transitionFrom", &TransitionSettings::transitionFrom, Required)
      .Field("transitionTo", &TransitionSettings::transitionTo, Required)
      .Field("requireMainPlayInput", &TransitionSettings::requireMainPlayInput)
      .Field("performBetweenRequestsDelay", &TransitionSettings::performBetweenRequestsDelay);
}

void TransitionController::Describe(Description<TransitionController>& d) {
  d.Field("allTransitionSettings", &TransitionController::allTransitionSettings);
}

TransitionController::TransitionController() {
  mainPlayButton.PressedEvent += {this, [this] { onPress.Take()(); }};
}

TransitionSettings TransitionController::GetTransitionSettings(const std::string& from, const std::string& to) const {
  for (const TransitionSettings& settings : std::views::reverse(allTransitionSettings)) {
    if (settings.transitionFrom == from && settings.transitionTo == to) return settings;
  }
  return {from, to};
}

void TransitionController::PrepareSceneTransition(const std::string& nextScene) {
  if (unloading) return;
  SceneControllerBase* current = CurrentScene();
  SceneControllerBase* next = loadedGameScenes.Find(nextScene);
  if (!next) Log::Error("The server leads to the scene \"{:.80}\", which this game does not have.", nextScene);
  if (next && next != current) {
    nextSceneName = nextScene;
    next->PreLoadAssets();
    untilReactivated.Add(mainPlayButton.Control().CasinoReactivating,
                         {this, &TransitionController::ReactivationHandler});
  }
  if (!current) return;
  untilPresented.Add(current->AllPlayElementsFinished, {this, &TransitionController::AllPlayElementsFinishedHandler});
}

bool TransitionController::ShowNextSceneImmediately() {
  if (!SceneTransitionAvailable()) return false;
  BeginTransition(currentSceneName, nextSceneName);
  loadedGameScenes.HideAllBut(nextSceneName);
  MakeNextSceneCurrent();
  if (CurrentScene()->ControlMainPlayButton()) mainPlayButton.Take(false);
  CurrentScene()->ShowScene();
  FinishedTransition(currentSceneName);
  ApplyAutoPlay();
  return true;
}

void TransitionController::AllPlayElementsFinishedHandler() {
  // In auto-play, the next spin may begin before the last one has reported. That report is not the one awaited.
  if (CurrentScene()->IsPlaying()) return;
  untilPresented.Clear();
  const bool delays = GetTransitionSettings(currentSceneName, nextSceneName).performBetweenRequestsDelay;
  const DelayObject delay = delays ? CurrentScene()->BetweenRequestsDelay() : nullptr;
  delay.Perform({this, &TransitionController::DelayFinishedHandler});
}

void TransitionController::DelayFinishedHandler() {
  if (!SceneChangePending()) return;
  betweenRequestsDelayFinished = true;
  if (sceneTransitionInProgress) return;
  if (casinoReactivedPlayButton) return SetupTransitionInput(false);
  ReactivationHandler();
}

void TransitionController::ReactivationHandler() {
  untilReactivated.Clear();
  casinoReactivedPlayButton = true;
  if (!sceneTransitionInProgress) CasinoReactivatingPlayButton();
}

void TransitionController::CasinoReactivatingPlayButton() {
  auto& cabinet = Instance<ICabinetManager>();
  cabinet.SetGameControlledAutoPlay(false);
  if (!betweenRequestsDelayFinished) cabinet.EnableDash();
  ContinueAfterReactivation();
}

void TransitionController::ContinueAfterReactivation() {
  // Enabling the dash may have ended the delay, and so have moved on already.
  if (!casinoReactivedPlayButton) return;
  if (betweenRequestsDelayFinished) return SetupTransitionInput(false);
  AwaitPress({this, &TransitionController::BetweenRequestsDelaySlammed});
}

void TransitionController::AwaitPress(Callback<> then) {
  onPress = std::move(then);
  mainPlayButton.Take(true);
}

void TransitionController::BetweenRequestsDelaySlammed() {
  // The switch comes first, as some delays finish even when they are told not to.
  SetupTransitionInput(true);
  CurrentScene()->BetweenRequestsDelay().Interrupt(false);
}

void TransitionController::SetupTransitionInput(bool slamTransitionInput) {
  StopWaiting();
  if (slamTransitionInput || !GetTransitionSettings(currentSceneName, nextSceneName).requireMainPlayInput) {
    return StartTransitionProcess();
  }
  AwaitPress({this, &TransitionController::StartTransitionProcess});
}

void TransitionController::StartTransitionProcess() {
  mainPlayButton.Control().DisableButton();
  sceneTransitionInProgress = true;
  Run(LeaveScene());
}

Routine TransitionController::LeaveScene() {
  co_await Until([this] { return !switchHeld; });
  BeginTransition(currentSceneName, nextSceneName);
  CurrentScene()->PerformTransitionFromScene(nextSceneName, {this, [this] {
                                                               if (SceneChangePending()) PerformSceneSwitch();
                                                             }});
}

void TransitionController::PerformSceneSwitch() {
  BeginChangeScenes(currentSceneName, nextSceneName);
  SceneControllerBase& previous = *CurrentScene();
  currentSceneName.clear();
  previous.HideEligibleWins();
  previous.HideScene();
  MakeNextSceneCurrent();
  CurrentScene()->ShowScene();
  FinishedChangeScenes(currentSceneName);
  CurrentScene()->PerformTransitionToScene(previous.SceneName(),
                                           {this, &TransitionController::FinishTransitionProcess});
}

void TransitionController::MakeNextSceneCurrent() {
  StopWaiting();
  currentSceneName = std::exchange(nextSceneName, {});
  mainPlayButton.Release();
}

void TransitionController::FinishTransitionProcess() {
  if (unloading) return;
  FinishedTransition(currentSceneName);
  // A scene may be through before its way in is. Then the next switch has waited for this, and auto-play rests on.
  const auto nextSwitchWaits = [this] { return betweenRequestsDelayFinished || casinoReactivedPlayButton; };
  if (!nextSwitchWaits() && !CurrentScene()->ControlMainPlayButton()) ApplyAutoPlay();
  sceneTransitionInProgress = false;
  if (nextSwitchWaits()) ReactivationHandler();
}

void TransitionController::StopWaiting() {
  onPress.Clear();
  untilPresented.Clear();
  untilReactivated.Clear();
  casinoReactivedPlayButton = betweenRequestsDelayFinished = false;
}

void TransitionController::ApplyAutoPlay() const {
  const auto autoPlay = CurrentScene()->StartAutoPlay() ? std::optional(true) : std::nullopt;
  Instance<ICabinetManager>().SetGameControlledAutoPlay(autoPlay);
}

void TransitionController::UnloadAllScenes(const std::string& sceneToUnloadLast) {
  // Hiding the scenes ends their flows, whose completions must not carry a switch on.
  unloading = true;
  nextSceneName.clear();
  StopWaiting();
  StopRoutines();
  mainPlayButton.Release();
  Run(loadedGameScenes.Unload(sceneToUnloadLast));
}

}  // namespace Pelzo::Games
