#pragma once

#include <map>

#include "host/network/messages/INetworkData.h"
#include "integration/IGameController.h"
#include "integration/IGameLayer.h"
#include "runtime/Runtime.h"

namespace Pelzo {

class SceneChange;

/// Loads one game at a time: its bundles, then its main scene, whose controllers register here. Play calls and play
/// events pass through it between the host and the loaded game.
class GameLayer : public IGameLayer, public Tracked, public Singleton<GameLayer, IGameLayer> {
 public:
  /// The layer as a game sees it. The host, the lobby and the cabinet use `Instance`.
  static GameLayer& LayerFunctionality() { return dynamic_cast<GameLayer&>(Instance()); }

  GameLayer();

  // For the host.

  bool Load(const std::string& availableGame) override { return Begin(availableGame, Request::Game); }
  bool Preload(const std::string& availableGame) override { return Begin(availableGame, Request::BundlesOnly); }
  bool PreloadSharedAssets(const std::string&) override { return false; }
  bool Unload() override;
  bool AreAssetsAvailable(const std::string& availableGame) const override;

  bool Loaded() const override { return state == State::Loaded; }
  bool Loading() const override { return state == State::Loading || state == State::Abandoning; }
  bool Unloading() const override { return state == State::Unloading; }
  float LoadProgress() const override;
  int LoadSize() override;

  std::string GameName() const override { return Loaded() ? game->GameName() : ""; }
  bool HasFinishedLoading() const override { return Loaded() && game->HasFinishedLoading(); }
  bool PerformPlay() override { return Loaded() && game->PerformPlay(); }
  bool HideEligibleWins() override { return Loaded() && game->HideEligibleWins(); }
  bool ShowEligibleWins() override { return !Loaded() || game->ShowEligibleWins(); }
  bool PrepareTransition(bool) override { return false; }

  // For the game. Both registrations are refused unless a load is under way.

  /// The listed game that was last asked for, whose name a waking game controller takes as its own.
  const std::string& LastLoadedGameName() const override { return lastLoadedGameName; }
  bool RegisterLoadingGame(IGameController& controller, int sceneCount);
  bool RegisterLoadingScene(ISceneController& scene, const std::string& sceneName);
  /// For a game that cannot finish loading. Its scenes are unloaded, and then the load fails.
  void AbandonLoad();

  void RequestSpin(const INetworkData& powerHitData);
  /// The nodes stay among the parameters of every spin request until they are cleared, or the game is unloaded.
  void AppendAdditionalRequestData(const std::vector<INetworkData>& requestData);
  void ClearAdditionalRequestData() { spinRequestData.clear(); }
  void SetAdditionalSpinRequestData(std::vector<INetworkData> nodes) override { spinRequestData = std::move(nodes); }
  const std::vector<INetworkData>& AdditionalSpinRequestData() const override { return spinRequestData; }

 private:
  enum class State { Idle, Loading, Abandoning, Loaded, Unloading };
  enum class Request { Game, BundlesOnly };

  bool Begin(std::string name, Request kind);
  void AssetBundlesDownloaded(std::string name, bool success);
  void LoadMainScene(const std::string& scene, const std::vector<std::string>& bundles);
  Routine WatchRegistration(std::shared_ptr<SceneChange> mainScene);
  Routine UnloadScenesAndFail();
  void FailLoad(const std::string& name);
  bool HandOverScenesIfAllRegistered();
  void HandleGameFinishedLoading(const std::string& gameName);
  void StartRelay();
  void HandleSceneUnloaded(const std::string& sceneName);
  /// Forgets the last game if its download is incomplete, so that the next request downloads it again.
  std::string FullUnloadGameBundlesIfError();

  State state = State::Idle;
  Request request = Request::Game;
  bool loadingFromAvailableAssets = false;
  std::string lastLoadedGameName;
  std::map<std::string, int> gameDownloadSizes;

  Ref<IGameController> game;
  GameScenes sceneControllers;
  int expectedScenes = -1;
  /// Those that were loaded before the game's.
  std::vector<std::string> foreignScenes;
  RoutineHandle watch;
  std::vector<INetworkData> spinRequestData;
  Subscriptions toGame;
  /// The play events that are raised again here. They rest while the game changes scenes.
  Subscriptions relay;
};

}  // namespace Pelzo
