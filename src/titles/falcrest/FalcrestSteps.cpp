// Falcrest's small steps. Only content names them.

#include "engine/flow/animation/Playable.h"
#include "engine/flow/audio/DelayedAudio.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "integration/ICabinetManager.h"
#include "integration/ICasinoManager.h"
#include "titles/falcrest/VerticalPaytableDragComponent.h"

namespace Pelzo::Games {

/// Starts a clip if the last spin has won anything, once for that spin, and does not wait for it.
class FalcrestDelayedAnyWinAnimation : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<FalcrestDelayedAnyWinAnimation>& d) {
    using Self = FalcrestDelayedAnyWinAnimation;
    d.Field("animationComponent", &Self::animationComponent, Required)
        .Field("animationClip", &Self::animationClip, Required)
        .Field("otherElementsToCleanupOnDelay", &Self::otherElementsToCleanupOnDelay)
        .Field("animatedObjectsToTurnOff", &Self::animatedObjectsToTurnOff)
        .Field("winsForwarder", &Self::winsForwarder, Required);
  }

  void Cleanup() override {
    Playable(animationComponent.Get(), animationClip).PoseFirstFrame();
    SetActive(animatedObjectsToTurnOff, false);
  }

 private:
  void WakeStep() override {
    winsForwarder->ForwardWins += {this, [this](const WinList& wins) { hasWins = !wins.empty(); }};
  }

  /// As when the rules open: the clip stops there, and nothing would move it on afterwards.
  void DisableStep() override { Cleanup(); }

  void Act() override {
    if (!std::exchange(hasWins, false)) return;
    CleanUpAfter(otherElementsToCleanupOnDelay);
    Playable::Adding(animationComponent.Get(), animationClip).Play();
  }

  Ref<ClipPlayer> animationComponent;
  AssetRef<Clip> animationClip;
  std::vector<Ref<ICleanup>> otherElementsToCleanupOnDelay;
  std::vector<Ref<Object>> animatedObjectsToTurnOff;
  Ref<WinsForwarder> winsForwarder;

  bool hasWins = false;
};

class FalcrestDelayedEnableHud : public InstantStep {
 public:
  static void Describe(Description<FalcrestDelayedEnableHud>& d) {
    d.Field("enableHud", &FalcrestDelayedEnableHud::enableHud);
  }

 private:
  void Act() override { Instance<ICasinoManager>().EnableCasinoHud(enableHud); }

  bool enableHud = true;
};

/// Its loop plays on when its scene is hidden, until a cleanup or the end of the game.
class MultiSceneDelayedAudio : public DelayedAudio {
 private:
  void DisableStep() override { FinishAtEndState(); }

  void DestroyStep() override {
    Playback().Stop();
    DelayedAudio::DestroyStep();
  }
};

class FalcrestResetPatableScrollDelay : public InstantStep {
 public:
  static void Describe(Description<FalcrestResetPatableScrollDelay>& d) {
    d.Field("paytable", &FalcrestResetPatableScrollDelay::paytable, Required);
  }

 private:
  void Act() override {
    paytable->ResetScrollPosition();
    paytable->ResetPayAnimation();
  }

  Ref<VerticalPaytableDragComponent> paytable;
};

/// Waits, and then lets the game play by itself. The player's own spin is meant to interrupt it.
class FalcrestMinigameAutospinner : public FlowStep {
 public:
  static void Describe(Description<FalcrestMinigameAutospinner>& d) {
    d.Field("delayBeforeAutoSpin", &FalcrestMinigameAutospinner::delayBeforeAutoSpin);
  }

 private:
  void Perform() override { FinishAfter(SpinLater()); }

  Routine SpinLater() {
    co_await Seconds(delayBeforeAutoSpin);
    Instance<ICabinetManager>().SetGameControlledAutoPlay(true);
  }

  float delayBeforeAutoSpin = 30;
};

PELZO_REGISTER(FalcrestDelayedAnyWinAnimation);
PELZO_REGISTER(FalcrestDelayedEnableHud);
PELZO_REGISTER(MultiSceneDelayedAudio);
PELZO_REGISTER(FalcrestResetPatableScrollDelay);
PELZO_REGISTER(FalcrestMinigameAutospinner);

}  // namespace Pelzo::Games
