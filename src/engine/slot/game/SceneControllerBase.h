#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "integration/ISceneController.h"

namespace Pelzo::Games {

/// The base of the one controller that each scene of a game has. It registers the scene when it starts, so its object
/// must begin active. A subclass handles the server's messages, calls `InvokeFinishedLoading` after the machine's info,
/// and `InvokeAllPlayElementsFinished` when a play has been presented; only then can the scene change.
class SceneControllerBase : public Component, public ISceneController {
 public:
  static void Describe(Description<SceneControllerBase>& d);

  /// The name of its scene, in the content and to the server alike.
  const std::string& SceneName() const { return sceneName; }
  const std::vector<Ref<IBetInfoForwarder>>& BetInfoForwarders() const { return betInfoForwarders; }
  /// The scene drives the spin button itself, and auto-play is left as it is when the scene comes.
  virtual bool ControlMainPlayButton() const { return controlMainPlayButton; }
  /// The game plays by itself in this scene.
  virtual bool StartAutoPlay() const { return startAutoPlay; }
  /// Runs after each play has been presented, and before the scene is left.
  virtual DelayObject BetweenRequestsDelay() const { return {}; }

  // A scene without reels has none of these.
  bool PerformPlay() override { return false; }
  /// From `PerformPlay` until the outcome shows.
  virtual bool IsPlaying() const { return false; }
  virtual bool Slam() { return false; }
  bool HideEligibleWins() override { return false; }
  bool ShowEligibleWins() override { return false; }
  virtual void RestartWinCycle() {}

  /// Called as soon as the scene is known to come next.
  virtual void PreLoadAssets() { audioClipsToPreload.Load(); }
  // Both are also called around the rules screen. Showing and hiding the scene's objects is left to the subclass.
  virtual void ShowScene();
  virtual void HideScene();
  /// Hides the scene behind something that is shown for a while, through which its music plays on.
  void CoverScene();
  virtual void PerformTransitionFromScene(const std::string& nextScene, DelayFinished transitionFinished);
  virtual void PerformTransitionToScene(const std::string& previousScene, DelayFinished transitionFinished);

 protected:
  void StartStep() override;
  void DisableStep() override { audioClipsToPreload.Unload(); }

  virtual void RegisterGameLayerEvents();
  /// With every error reply, whether the scene is shown or not.
  virtual void ProcessError(const INetworkData& /*errorData*/) {}
  virtual void InvokeFinishedLoading() { FinishedLoading(sceneName); }
  virtual void InvokeAllPlayElementsFinished() { AllPlayElementsFinished(); }
  void AllowPopups(bool allow) const;

  std::string sceneName;
  bool disablePopups = false;
  DataForwarders dataForwarders;

 private:
  bool controlMainPlayButton = false;
  bool startAutoPlay = false;
  DelayObject transitionInDelay;
  DelayObject transitionOutDelay;
  std::vector<Ref<IBetInfoForwarder>> betInfoForwarders;
  GameClips audioClipsToPreload;
};

/// Marks the object that holds a scene's meters.
class MetersController : public Component {};

}  // namespace Pelzo::Games
