#pragma once

#include "engine/slot/game/DeadEndWatch.h"
#include "engine/slot/game/LostPlayWatch.h"
#include "engine/slot/rules/GameRulesController.h"
#include "host/network/messages/IDataUpdate.h"
#include "integration/IGameController.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// A slot game's face towards the game layer, in its main scene. It loads the other scenes, asks for the machine's
/// info, says after each reply which scene comes next, and opens the rules. Plays pass through it to the current scene.
/// It must stand outside every object that a scene hides.
class GameController : public Component, public IGameController, public IDataUpdate, public IChecked {
 public:
  static void Describe(Description<GameController>& d);

  std::string GameName() const override { return gameName; }
  bool HasFinishedLoading() const override { return hasFinishedLoading; }
  bool RegisterGameScenes(const GameScenes& gameScenes) override;
  bool Unload() override;

  bool PerformPlay() override;
  bool HideEligibleWins() override { return CurrentScene() && CurrentScene()->HideEligibleWins(); }
  bool ShowEligibleWins() override { return CurrentScene() && CurrentScene()->ShowEligibleWins(); }
  bool PrepareTransition(bool) override { return false; }
  void CreateSpinRequest(const INetworkData& powerHitData) override;
  /// It hears each message before the scenes do, as it listens from its wake and they from their start.
  void UpdateData(const INetworkData& message) override;

  /// Hides the current scene until the rules close, and says whether they opened.
  virtual bool ShowGameRules();

  void Check(const Report& report) override;

 protected:
  void WakeStep() override;

 private:
  SceneControllerBase* CurrentScene() const { return transitionController->CurrentScene(); }

  void LoadOtherScenes() const;
  void Connect(SceneControllerBase& scene);
  void RequestMachineInfo();
  void AnswerOverdueHandler();
  void ErrorHandler(const INetworkData& error);
  void MachineInfoHandler(const INetworkData& message);
  void SpinHandler(const SpinReply& spin);
  void AllScenesLoadedHandler();
  void TransitionFinishedHandler(const std::string& scene);
  void BonusPendingHandler();
  void RulesClosedHandler();

  std::string thisSceneName = "BaseGame";
  std::vector<std::string> otherSceneNames;
  Ref<TransitionController> transitionController;
  Ref<GameRulesController> gameRulesController;
  /// Reads the bet once, for the forwarders that the scenes list.
  Ref<IBetInfoForwarder> betInfoForwarder;

  std::string gameName;
  std::string sceneAfterPowerhitPresentationComplete;
  Subscriptions untilInformed;
  RoutineHandle answerDeadline;
  std::optional<DeadEndWatch> deadEnds;
  std::optional<LostPlayWatch> lostPlays;
  Subscriptions untilRulesClose;
  bool scenesRegistered = false;
  bool hasFinishedLoading = false;
};

}  // namespace Pelzo::Games
