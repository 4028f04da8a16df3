/*
 * Takes the game from one scene to the next. PrepareSceneTransition notes the next scene and waits
 * for the current one's play to be presented; the end of the delay after it, or the cabinet, then
 * starts SwitchScene. That routine takes the spin button, waits for a press or the delay, and
 * plays the way out, after which PerformSceneSwitch swaps the scenes and plays the way in. Only
 * when that has finished can a further switch begin.
 */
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

TransitionSettings TransitionController::GetTransitionSettings(const std::string& from, const std::string& to) const {
  // Searched from the end, so of two entries for the same pair the later one wins. Without an
  // entry the pair gets the default settings.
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
  // A spin that stays in its scene needs no switch, but its presentation is still awaited below,
  // so that the delay between requests may run.
  if (next && next != current) {
    nextSceneName = nextScene;
    next->PreLoadAssets();
    untilSwitched.Add(mainPlayButton.Control().CasinoReactivating, {this, &TransitionController::SwitchDueHandler});
  }
  if (!current) return;
  untilPresented.Add(current->AllPlayElementsFinished, {this, &TransitionController::AllPlayElementsFinishedHandler});
}

bool TransitionController::ShowNextSceneImmediately() {
  if (!SceneTransitionAvailable()) return false;
  BeginTransition(currentSceneName, nextSceneName);
  loadedGameScenes.HideAllBut(nextSceneName);
  MakeNextSceneCurrent();
  // Must follow MakeNextSceneCurrent, which releases the button.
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
  // Set first, as SwitchScene reads it to tell whether a press must be offered.
  betweenRequestsDelayFinished = true;
  SwitchDueHandler();
}

/// The cabinet is about to enable the dash, or the delay has ended before it did. The routine takes the spin button
/// within this call, or auto-play would begin another spin.
void TransitionController::SwitchDueHandler() {
  // A switch under way is not begun twice; it notices the ended delay by itself in its second
  // wait.
  if (!switching.IsRunning()) Run(switching, SwitchScene());
}

Routine TransitionController::SwitchScene() {
  // A scene may be through before its way in is.
  co_await AsSoonAs([this] { return !sceneTransitionInProgress; });
  CasinoReactivatingPlayButton();

  const bool wantsPress = GetTransitionSettings(currentSceneName, nextSceneName).requireMainPlayInput;
  bool pressed = false;
  Subscriptions untilPressed;
  const auto press = [&] {
    pressed = true;
    mainPlayButton.Control().DisableButton();
    // Without this, a report that comes after the press would still begin the delay.
    untilPresented.Clear();
    if (!betweenRequestsDelayFinished) CurrentScene()->BetweenRequestsDelay().Interrupt(false);
  };
  untilPressed.Add(mainPlayButton.PressedEvent, {this, press});
  // With no press required and the delay still running, the button is offered to cut it short;
  // once the delay has ended, the switch goes on by itself. With a press required, only the press
  // will do. In both cases switchHeld can hold the switch back.
  mainPlayButton.Take(wantsPress || !betweenRequestsDelayFinished);
  co_await Until([&] { return !switchHeld && (pressed || (betweenRequestsDelayFinished && !wantsPress)); });
  mainPlayButton.Control().DisableButton();

  sceneTransitionInProgress = true;
  BeginTransition(currentSceneName, nextSceneName);
  CurrentScene()->PerformTransitionFromScene(nextSceneName, {this, [this] {
                                                               // UnloadAllScenes may have cleared the next scene
                                                               // while this flow ran.
                                                               if (SceneChangePending()) PerformSceneSwitch();
                                                             }});
}

void TransitionController::CasinoReactivatingPlayButton() {
  auto& cabinet = Instance<ICabinetManager>();
  cabinet.SetGameControlledAutoPlay(false);
  if (!betweenRequestsDelayFinished) cabinet.EnableDash();
}

void TransitionController::PerformSceneSwitch() {
  BeginChangeScenes(currentSceneName, nextSceneName);
  SceneControllerBase& previous = *CurrentScene();
  // No scene is named as current while the old one is being hidden; the reference above keeps it
  // in reach.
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
  // Moves the name and empties nextSceneName in one step, so the switch no longer counts as
  // pending.
  currentSceneName = std::exchange(nextSceneName, {});
  mainPlayButton.Release();
}

void TransitionController::FinishTransitionProcess() {
  if (unloading) return;
  FinishedTransition(currentSceneName);
  // The next switch may have waited for this. Then it begins at once, and auto-play rests on.
  const bool nextSwitchWaits = switching.IsRunning();
  if (!nextSwitchWaits && !CurrentScene()->ControlMainPlayButton()) ApplyAutoPlay();
  sceneTransitionInProgress = false;
  // Started afresh with the flag now down, so SwitchScene passes its first wait and can take the
  // button.
  if (nextSwitchWaits) Run(switching, SwitchScene());
}

void TransitionController::StopWaiting() {
  switching.Stop();
  untilPresented.Clear();
  untilSwitched.Clear();
  betweenRequestsDelayFinished = false;
}

void TransitionController::ApplyAutoPlay() const {
  // No value rather than false, which CasinoReactivatingPlayButton sets to hold auto-play back
  // during a switch.
  const auto autoPlay = CurrentScene()->StartAutoPlay() ? std::optional(true) : std::nullopt;
  Instance<ICabinetManager>().SetGameControlledAutoPlay(autoPlay);
}

void TransitionController::UnloadAllScenes(const std::string& sceneToUnloadLast) {
  // Hiding the scenes ends their flows, whose completions must not carry a switch on.
  unloading = true;
  nextSceneName.clear();
  StopWaiting();
  // Must come before the unloading starts below, or it would stop that routine as well.
  StopRoutines();
  mainPlayButton.Release();
  Run(loadedGameScenes.Unload(sceneToUnloadLast));
}

}  // namespace Pelzo::Games
