#include "engine/slot/game/GameController.h"

#include "cabinet/GameLayer.h"
#include "host/content/AvailableGames.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"
#include "host/network/messages/ServerCommands.h"
#include "integration/ICabinetManager.h"
#include "model/ApplicationState.h"
#include "runtime/base/Relay.h"
#include "runtime/content/Scenes.h"

namespace Pelzo::Games {
namespace {

/// A game that takes longer has had an answer that nobody recognised, or that left a scene waiting.
constexpr float AnswerSeconds = 30;

IServerProxy& GameServer() { return NetworkManager::SelectProxy(ServerProxy::RGS); }

void NoteWhereItLeads(const SpinReply& spin, const std::string& mainScene) {
  Casino::ApplicationState::Instance().NoteSpinResult(spin.Scene() == mainScene, spin.NextScene() == mainScene);
}

/// The lobby locks Home for a bonus unless the last reply that it has heard led from the base game to the base game.
/// With no such reply, a broken one, or one that it hears too late, it would wait for a bonus that never comes.
void RuleOutBonusIfStaying(const TransitionController& scenes, const std::string& mainScene) {
  if (scenes.CurrentSceneName() != mainScene || scenes.SceneChangePending()) return;
  Casino::ApplicationState::Instance().RuleOutBonus();
}

}  // namespace

PELZO_REGISTER(GameController);

void GameController::Describe(Description<GameController>& d) {
  d.Field("thisSceneName", &GameController::thisSceneName)
      .Field("otherSceneNames", &GameController::otherSceneNames)
      .Field("transitionController", &GameController::transitionController, Required)
      .Field("gameRulesController", &GameController::gameRulesController)
      .Field("betInfoForwarder", &GameController::betInfoForwarder);
}

void GameController::Check(const Report& report) {
  std::vector<std::string> scenes = otherSceneNames;
  scenes.push_back(thisSceneName);
  for (const TransitionSettings& settings : transitionController->AllSettings()) {
    for (const std::string& name : {settings.transitionFrom, settings.transitionTo}) {
      if (std::ranges::count(scenes, name) > 0) continue;
      report(fmt::format("The game has no scene \"{}\" to go from or to.{}", name, DidYouMean(name, scenes)));
    }
  }
}

void GameController::WakeStep() {
  GameLayer& layer = GameLayer::LayerFunctionality();
  gameName = layer.LastLoadedGameName();
  deadEnds.emplace(*transitionController, thisSceneName);
  lostPlays.emplace(gameName, *transitionController, GameServer());
  GameServer().ServerMessageEvent += {this, &GameController::UpdateData};
  GameServer().ServerErrorEvent += {&*deadEnds, &DeadEndWatch::NoteRefusal};
  Casino::ApplicationState::Instance().BonusPendingChangedEvent += {this, &GameController::BonusPendingHandler};
  Instance<ICabinetManager>().ShowGameInfoEvent += {this, &GameController::ShowGameRules};
  transitionController->LoadedScenes().AllScenesLoaded += {this, &GameController::AllScenesLoadedHandler};
  transitionController->BeginChangeScenes += Relay(this, BeginChangeScenes);
  transitionController->FinishedChangeScenes += Relay(this, FinishedChangeScenes);
  transitionController->FinishedTransition += {this, &GameController::TransitionFinishedHandler};
  if (layer.RegisterLoadingGame(*this, std::ssize(otherSceneNames) + 1)) LoadOtherScenes();
}

void GameController::LoadOtherScenes() const {
  const auto* entry = AvailableGames::TryGet(gameName);
  if (!entry) return;
  for (const std::string& name : otherSceneNames) Scenes::Instance().Load(name, entry->AssetBundles());
}

bool GameController::RegisterGameScenes(const GameScenes& gameScenes) {
  SceneRegistry::Map scenes;
  for (const auto& [name, scene] : gameScenes) scenes[name] = dynamic_cast<SceneControllerBase*>(scene.Get());
  const auto isThere = [&](const std::string& name) { return static_cast<bool>(scenes[name]); };
  if (!isThere(thisSceneName) || !std::ranges::all_of(otherSceneNames, isThere)) return false;

  scenesRegistered = true;
  for (const auto& [name, scene] : scenes) Connect(*scene);
  transitionController->LoadedScenes().Initialize(std::move(scenes));
  // The link does not hold this request, so it is lost with a socket, and so is its answer when another player logs in.
  untilInformed.Add(GameServer().SessionRestoredEvent, {this, &GameController::RequestMachineInfo});
  untilInformed.Add(GameServer().PlayerChangedEvent, {this, &GameController::RequestMachineInfo});
  untilInformed.Add(GameServer().ServerErrorEvent, {this, &GameController::ErrorHandler});
  RequestMachineInfo();
  return true;
}

void GameController::Connect(SceneControllerBase& scene) {
  const auto relay = [&]<class... Args>(Event<Args...> IGameBase::* event) {
    scene.*event += {this, [this, event, source = &scene](Args... args) {
                       if (source == CurrentScene()) (this->*event)(args...);
                     }};
  };
  relay(&IGameBase::PlayElementFinished);
  relay(&IGameBase::AllPlayElementsFinished);
  relay(&IGameBase::WinDisplayed);
  relay(&IGameBase::WinCycleFinished);
  scene.AllPlayElementsFinished += {this, [this, &scene] { deadEnds->NotePlayOver(scene); }};
  if (!betInfoForwarder) return;
  for (const auto& forwarder : scene.BetInfoForwarders()) {
    if (!forwarder || forwarder == betInfoForwarder) continue;
    betInfoForwarder->ForwardBetInfo += {forwarder.Get(), &IBetInfoForwarder::ForwardParsedData};
  }
}

void GameController::RequestMachineInfo() {
  lostPlays->AskWhereToBegin();
  answerDeadline.Stop();
  answerDeadline = After(AnswerSeconds, {this, &GameController::AnswerOverdueHandler});
}

void GameController::AnswerOverdueHandler() {
  // The next session asks again.
  if (GameServer().Is(ServerProxyState::Connected)) GameLayer::LayerFunctionality().AbandonLoad();
}

void GameController::ErrorHandler(const INetworkData& error) {
  if (IsMachineInfo(error)) GameLayer::LayerFunctionality().AbandonLoad();
}

void GameController::UpdateData(const INetworkData& message) {
  if (!scenesRegistered) return;
  if (IsMachineInfo(message)) MachineInfoHandler(message);
  if (IsSpinCommand(message)) SpinHandler(SpinReply::Of(message));
  if (message.Command() == ServerCommands::LateSpin) lostPlays->NoteLateSpin(SpinReply(message.At("data.spinResult")));
}

/// A feature that is still pending is taken up where it was played. Otherwise play goes on where the last spin led.
void GameController::MachineInfoHandler(const INetworkData& message) {
  untilInformed.Clear();
  const INetworkData machineInfo = message.At("data.machineInfo");
  const SpinReply lastSpin = SpinReply::Of(message);
  lostPlays->NoteLastSpin(lastSpin);
  const bool pending = lastSpin && machineInfo["PowerHitData"];
  sceneAfterPowerhitPresentationComplete = pending ? lastSpin.NextScene() : "";
  // The program may have been ended since that reply came.
  if (pending) NoteWhereItLeads(lastSpin, thisSceneName);

  const std::string start = pending ? lastSpin.Scene() : lastSpin.NextScene();
  if (!start.empty()) transitionController->PrepareSceneTransition(start);
  if (!transitionController->LoadedScenes().Find(start)) transitionController->PrepareSceneTransition(thisSceneName);

  ForwardToAll({betInfoForwarder}, machineInfo);
  if (lastSpin) ForwardToAll({betInfoForwarder}, lastSpin.Node());
}

void GameController::SpinHandler(const SpinReply& spin) {
  if (spin) {
    transitionController->PrepareSceneTransition(spin.NextScene().empty() ? spin.Scene() : spin.NextScene());
    ForwardToAll({betInfoForwarder}, spin.Node());
    // The lobby may hear of it only when its content is there.
    NoteWhereItLeads(spin, thisSceneName);
  }
  deadEnds->NoteReply(spin);
  lostPlays->NoteReply(spin);
}

void GameController::TransitionFinishedHandler(const std::string& scene) {
  // While the game loads, the scene to go on with may still have to be named.
  if (hasFinishedLoading) RuleOutBonusIfStaying(*transitionController, thisSceneName);
  FinishedTransition(scene);
}

/// The lobby has heard of a reply, perhaps long after the game. One that has just come leads to a switch by the next
/// frame, and the end of a way back in rules the bonus out by itself.
void GameController::BonusPendingHandler() {
  After(0, {this, [this] {
              if (!hasFinishedLoading || transitionController->SceneTransitionInProgress()) return;
              RuleOutBonusIfStaying(*transitionController, thisSceneName);
            }});
}

void GameController::AllScenesLoadedHandler() {
  // A scene that needs nothing from the server may report before the start scene is known.
  if (!transitionController->SceneChangePending()) transitionController->PrepareSceneTransition(thisSceneName);
  transitionController->ShowNextSceneImmediately();
  if (!sceneAfterPowerhitPresentationComplete.empty()) {
    transitionController->PrepareSceneTransition(sceneAfterPowerhitPresentationComplete);
  }
  RuleOutBonusIfStaying(*transitionController, thisSceneName);
  hasFinishedLoading = true;
  FinishedLoading(gameName);
  if (!CurrentScene()->ControlMainPlayButton() && CurrentScene()->StartAutoPlay()) {
    Instance<ICabinetManager>().SetGameControlledAutoPlay(true);
  }
}

bool GameController::PerformPlay() {
  // A hidden scene could not play.
  if (gameRulesController) gameRulesController->HideGameRules();
  return CurrentScene() && CurrentScene()->PerformPlay();
}

void GameController::CreateSpinRequest(const INetworkData& powerHitData) {
  PerformPlay();
  GameServer().CallServer(GameSpinRequest(gameName, powerHitData));
}

bool GameController::ShowGameRules() {
  if (!gameRulesController || !gameRulesController->CanShowGameRules()) return false;
  if (!CurrentScene() || CurrentScene()->IsPlaying() || transitionController->SceneTransitionInProgress()) return false;
  // Hiding the wins ends the delay that a pending switch waits for.
  transitionController->HoldSwitch(true);
  CurrentScene()->HideEligibleWins();
  CurrentScene()->CoverScene();
  untilRulesClose.Add(gameRulesController->Closed, {this, &GameController::RulesClosedHandler});
  gameRulesController->ShowGameRules();
  return true;
}

void GameController::RulesClosedHandler() {
  untilRulesClose.Clear();
  transitionController->HoldSwitch(false);
  CurrentScene()->ShowScene();
  CurrentScene()->RestartWinCycle();
}

bool GameController::Unload() {
  untilRulesClose.Clear();
  transitionController->UnloadAllScenes(thisSceneName);
  return true;
}

}  // namespace Pelzo::Games
