// How Falcrest's scenes differ from any other. Only content names them.

#include "engine/slot/dash/LegacyBonusCompleteDashDataUpdater.h"
#include "engine/slot/game/ReelSceneController.h"
#include "engine/slot/game/TransitionController.h"
#include "engine/slot/idle/IdleController.h"

namespace Pelzo::Games {

/// The base game also shows between two mini-games, and lets no popup through then.
class FalcReelSceneController : public ReelSceneController {
 public:
  static void Describe(Description<FalcReelSceneController>& d) {
    d.Base<ReelSceneController>().Field("transitionController", &FalcReelSceneController::transitionController,
                                        Required);
  }

  void ShowScene() override {
    ReelSceneController::ShowScene();
    if (transitionController->SceneChangePending() && !ComesNext()) AllowPopups(false);
  }

  void HideScene() override {
    ReelSceneController::HideScene();
    if (!ComesNext()) AllowPopups(false);
  }

 private:
  bool ComesNext() const { return transitionController->NextSceneName() == sceneName; }

  /// A player who comes back in a mini-game finds the spin that opened it behind it.
  void ProcessMachineInfo(const INetworkData& message) override {
    const SpinReply lastSpin = SpinReply::Of(message);
    const SpinReply trigger = lastSpin.MachineState();
    ProcessSceneInfo(message.At("data.machineInfo")[sceneName], trigger ? trigger : lastSpin);
  }

  Ref<TransitionController> transitionController;
};

class FalcMiniGameReelSceneController : public ReelSceneController {
 public:
  void HideScene() override {
    ReelSceneController::HideScene();
    AllowPopups(!disablePopups);
  }
};

/// A mini-game's reels show the same stops whenever it appears.
class FalcrestFreeGamesReelController : public ReelController {
 public:
  static void Describe(Description<FalcrestFreeGamesReelController>& d) {
    d.Base<ReelController>().Field("freeGamesColdStops", &FalcrestFreeGamesReelController::freeGamesColdStops);
  }

  void Initialize(int reelHeight, const ReelStrips& reelStrips, const PaylinePatterns& paylinePatterns,
                  const std::optional<std::vector<int>>& coldReelStops) override {
    ReelController::Initialize(reelHeight, reelStrips, paylinePatterns, coldReelStops);
    ShowColdStops();
  }

 private:
  void EnableStep() override {
    ReelController::EnableStep();
    ShowColdStops();
  }

  void ShowColdStops() {
    if (!freeGamesColdStops.empty() && SetReelStops(freeGamesColdStops)) CancelSpin();
  }

  std::vector<int> freeGamesColdStops;
};

/// The base game is shown before the switch to it has ended, and the round's total is due only that time.
class FalcBonusCompleteDashDataUpdater : public LegacyBonusCompleteDashDataUpdater {
 private:
  bool TransitionedToNewScene() const override {
    return transitionController && transitionController->NextSceneName() == "BaseGame" &&
           transitionController->CurrentSceneName() != "BaseGame";
  }
};

/// It idles whatever its condition says.
class FalcrestMinigameIdleController : public IdleController {
 private:
  void WakeStep() override {
    conditionComponent = nullptr;
    IdleController::WakeStep();
  }
};

PELZO_REGISTER(FalcReelSceneController);
PELZO_REGISTER(FalcMiniGameReelSceneController);
PELZO_REGISTER(FalcrestFreeGamesReelController);
PELZO_REGISTER(FalcBonusCompleteDashDataUpdater);
PELZO_REGISTER(FalcrestMinigameIdleController);

}  // namespace Pelzo::Games
