#pragma once

#include "engine/flow/controls/DashControlLease.h"
#include "engine/slot/game/SceneRegistry.h"

namespace Pelzo::Games {

/// How the game goes from one scene to another. A pair that is not listed has these defaults.
struct TransitionSettings {
  static void Describe(Description<TransitionSettings>& d);

  std::string transitionFrom;
  std::string transitionTo;
  /// After the delay, the switch waits for a press of the spin button.
  bool requireMainPlayInput = false;
  bool performBetweenRequestsDelay = true;
};

/// Keeps one of a game's scenes current, and switches to the one that the server names, once the play has been
/// presented: the scene's between-requests delay, which Spin cuts short; a press of Spin, if the settings want one; the
/// old scene's way out; the swap; the new scene's way in. Auto-play rests meanwhile.
/// It must stand outside every object that a scene hides.
class TransitionController : public Component {
 public:
  static void Describe(Description<TransitionController>& d);

  // With the current scene and the next.
  Event<const std::string&, const std::string&> BeginTransition;
  Event<const std::string&, const std::string&> BeginChangeScenes;
  // With the scene that is current now. The first scene raises only the two events of the transition.
  Event<const std::string&> FinishedChangeScenes;
  Event<const std::string&> FinishedTransition;

  SceneRegistry& LoadedScenes() { return loadedGameScenes; }
  SceneControllerBase* CurrentScene() const { return loadedGameScenes.Find(currentSceneName); }
  const std::string& CurrentSceneName() const { return currentSceneName; }
  /// Empty while no switch is pending.
  const std::string& NextSceneName() const { return nextSceneName; }
  /// From the reply that names another scene until the swap.
  bool SceneChangePending() const { return !nextSceneName.empty(); }
  bool SceneTransitionInProgress() const { return sceneTransitionInProgress; }
  const std::vector<TransitionSettings>& AllSettings() const { return allTransitionSettings; }

  /// Call it for every reply, with the scene in which play goes on. One that the game lacks is logged and ignored.
  void PrepareSceneTransition(const std::string& nextScene);
  /// Shows the prepared scene without any flows, and says whether there was one.
  bool ShowNextSceneImmediately();
  /// While it is held, a switch that is due does not begin.
  void HoldSwitch(bool hold) { switchHeld = hold; }
  void UnloadAllScenes(const std::string& sceneToUnloadLast);

 protected:
  /// What the cabinet is told when a switch is due.
  virtual void CasinoReactivatingPlayButton();
  /// The way out has ended. An override must lead to `MakeNextSceneCurrent` and `FinishTransitionProcess`.
  virtual void PerformSceneSwitch();
  /// Also gives the spin button back.
  void MakeNextSceneCurrent();
  void FinishTransitionProcess();
  TransitionSettings GetTransitionSettings(const std::string& from, const std::string& to) const;

  std::vector<TransitionSettings> allTransitionSettings;

 private:
  bool SceneTransitionAvailable() const { return SceneChangePending() && !sceneTransitionInProgress; }
  void AllPlayElementsFinishedHandler();
  void DelayFinishedHandler();
  void SwitchDueHandler();
  Routine SwitchScene();
  void StopWaiting();
  void ApplyAutoPlay() const;

  SceneRegistry loadedGameScenes;
  std::string currentSceneName;
  std::string nextSceneName;

  DashControlLease mainPlayButton;
  RoutineHandle switching;
  Subscriptions untilPresented;
  Subscriptions untilSwitched;
  bool betweenRequestsDelayFinished = false;
  bool sceneTransitionInProgress = false;
  bool switchHeld = false;
  bool unloading = false;
};

}  // namespace Pelzo::Games
