#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/game/ReelController.h"
#include "runtime/drawing/Camera.h"
#include "titles/falcrest/FalcrestTransitionController.h"

namespace Pelzo::Games {

/// Each mini-game lies behind one reel of the base game. The way in plays a clip on that reel's symbols, one after
/// another, and the way out plays them backwards. A tap or the spin button swaps the scenes at once.
/// It must stand outside every object that a scene hides.
class FalcrestDelayedTransition : public FlowStep {
 public:
  struct TransitionAnimation {
    static void Describe(Description<TransitionAnimation>& d);

    std::string SceneName;
    std::string SymbolName;
    /// By row.
    std::vector<AssetRef<Clip>> AnimationClips;
  };

  static void Describe(Description<FalcrestDelayedTransition>& d);

  void Slam();

 protected:
  void WakeStep() override { spinButton.PressedEvent += {this, &FalcrestDelayedTransition::Slam}; }
  void FrameStep() override;
  void Perform() override;
  void Interrupt() override;

 private:
  /// A symbol's player, and its clip there.
  using Gate = std::pair<Ref<ClipPlayer>, Ref<ClipState>>;

  bool LeavesBaseGame() const { return transitionController->CurrentSceneName() == baseGameSceneName; }
  bool EntersBaseGame() const { return transitionController->NextSceneName() == baseGameSceneName; }
  Routine Transition();
  std::vector<Gate> GatesOf(const std::string& sceneName) const;
  Routine PlayReelClips(std::string sceneName, bool forward);
  void ResetClips() const;
  void SwapScenes() const;

  Ref<SceneControllerBase> baseGameScene;
  std::string baseGameSceneName = "BaseGame";
  Ref<ReelController> reelController;
  Ref<FalcrestTransitionController> transitionController;
  /// By reel.
  std::vector<TransitionAnimation> transitionAnimations;
  GameClip transitionToBonusAudio{*this};
  GameClip transitionFromBonusAudio{*this};
  std::vector<Ref<ICleanup>> elementsToCleanupOnTransition;
  // Neither is waited for. From the base game the second follows the clips, so a player who skips those goes without.
  DelayObject onLeavingLastFreeGameComponent;
  DelayObject onEnteringEachMiniGameComponent;
  std::vector<Ref<Camera>> inputCameras;
  ButtonSkinsComponent fastForwardMediaComponents;

  DashControlLease spinButton;
  AudioPlayback sound;
  bool transitionInProgress = false;
};

}  // namespace Pelzo::Games
