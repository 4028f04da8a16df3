#include "cabinet/GameLayer.h"

#include "cabinet/MainThreadUtility.h"
#include "host/content/AssetBundleManager.h"
#include "host/content/AvailableGames.h"
#include "runtime/base/Relay.h"
#include "runtime/content/Scenes.h"

namespace Pelzo {
namespace {

/// Of a load that has to download, this share of the progress is the download; the rest is the scenes.
constexpr float DownloadShare = 0.95f;
constexpr float ScenesShare = 0.05f;
/// A scene takes a frame or two. One that has not registered by then never will.
constexpr float RegistrationSeconds = 5;

/// Runs the layer's routines.
struct GameLayerRoutines : Component, Singleton<GameLayerRoutines> {
  static constexpr auto ObjectName = "GameLayer";
};

std::vector<std::string> BundlesOf(const std::string& gameName) {
  const auto* entry = AvailableGames::TryGet(gameName);
  return entry ? entry->AssetBundles() : std::vector<std::string>();
}

bool IsInMemory(const std::string& bundle) {
  return AssetBundleManager::GetAssetBundleStatus(bundle) == AssetBundleStatus::Loaded;
}

bool IsAtHand(const std::string& bundle) {
  return IsInMemory(bundle) || AssetBundleManager::GetAssetBundleStatus(bundle) == AssetBundleStatus::Cached;
}

bool NeedsDownload(const std::string& bundle) {
  const auto status = AssetBundleManager::GetAssetBundleStatus(bundle);
  return status == AssetBundleStatus::RequiresDownload || status == AssetBundleStatus::RequiresDependencyDownloads;
}

}  // namespace

GameLayer::GameLayer() {
  MainThreadUtility::Initialize();
  Scenes::Instance().UnloadedEvent += {this, &GameLayer::HandleSceneUnloaded};
}

bool GameLayer::AreAssetsAvailable(const std::string& availableGame) const {
  return AvailableGames::IsSupported(availableGame) && std::ranges::all_of(BundlesOf(availableGame), IsAtHand);
}

bool GameLayer::Begin(std::string name, Request kind) {
  if (Loaded() && name == GameName()) {
    FinishedLoading(name);
    return true;
  }
  if (state != State::Idle) return false;
  if (!AvailableGames::IsSupported(name)) {
    ErrorLoading(name);
    return false;
  }
  state = State::Loading;
  request = kind;
  expectedScenes = -1;
  sceneControllers.clear();
  loadingFromAvailableAssets = AreAssetsAvailable(name);
  gameDownloadSizes.erase(name);
  const std::string previous = std::exchange(lastLoadedGameName, name);
  if (previous == name && std::ranges::all_of(BundlesOf(name), IsInMemory)) {
    AssetBundlesDownloaded(name, true);
  } else {
    AssetBundleManager::CrossLoadAssetBundleGroup(name, BundlesOf(name), BundlesOf(previous),
                                                  {this, &GameLayer::AssetBundlesDownloaded});
  }
  return true;
}

void GameLayer::AssetBundlesDownloaded(std::string name, bool success) {
  const auto* entry = AvailableGames::TryGet(name);
  if (!success || !entry) return FailLoad(name);
  if (request == Request::Game) return LoadMainScene(entry->MainScene(), entry->AssetBundles());
  state = State::Idle;
  loadingFromAvailableAssets = false;
  FinishedLoading(name);
}

void GameLayer::LoadMainScene(const std::string& scene, const std::vector<std::string>& bundles) {
  foreignScenes = Scenes::Instance().Names();
  GameLayerRoutines::Instance().Run(watch, WatchRegistration(Scenes::Instance().Load(scene, bundles)));
}

Routine GameLayer::WatchRegistration(std::shared_ptr<SceneChange> mainScene) {
  co_await mainScene;
  if (mainScene->Root()) {
    co_await Seconds(RegistrationSeconds);
    Log::Error("{} lacks its game controller, or a scene's controller that it announced.", lastLoadedGameName);
  }
  AbandonLoad();
}

void GameLayer::AbandonLoad() {
  if (state != State::Loading) return;
  state = State::Abandoning;
  toGame.Clear();
  game = nullptr;
  GameLayerRoutines::Instance().Run(watch, UnloadScenesAndFail());
}

Routine GameLayer::UnloadScenesAndFail() {
  // The scenes that the game has asked for already come in the next frame.
  co_await NextFrame();
  std::shared_ptr<SceneChange> last;
  for (const std::string& name : Scenes::Instance().Names()) {
    if (std::ranges::count(foreignScenes, name) == 0) last = Scenes::Instance().Unload(name);
  }
  if (last) co_await last;
  FailLoad(std::string(lastLoadedGameName));
}

void GameLayer::FailLoad(const std::string& name) {
  state = State::Idle;
  loadingFromAvailableAssets = false;
  Unload();
  Log::Error("ERROR LOADING {}", name);
  ErrorLoading(name);
}

bool GameLayer::RegisterLoadingGame(IGameController& controller, int sceneCount) {
  if (state != State::Loading) return false;
  game = controller;
  expectedScenes = sceneCount;
  toGame.Add(controller.FinishedLoading, {this, &GameLayer::HandleGameFinishedLoading});
  toGame.Add(controller.BeginChangeScenes, {this, [this] { relay.Clear(); }});
  toGame.Add(controller.FinishedChangeScenes, {this, &GameLayer::StartRelay});
  return HandOverScenesIfAllRegistered();
}

bool GameLayer::RegisterLoadingScene(ISceneController& scene, const std::string& sceneName) {
  if (state != State::Loading) return false;
  sceneControllers[sceneName] = scene;
  return HandOverScenesIfAllRegistered();
}

bool GameLayer::HandOverScenesIfAllRegistered() {
  if (std::ssize(sceneControllers) != expectedScenes) return true;
  watch.Stop();
  bool taken = false;
  Guarded([&] { taken = game->RegisterGameScenes(sceneControllers); });
  if (!taken) AbandonLoad();
  return taken;
}

void GameLayer::HandleGameFinishedLoading(const std::string& gameName) {
  if (!Loading() || gameName != game->GameName()) return;
  watch.Stop();
  state = State::Loaded;
  StartRelay();
  FinishedLoading(gameName);
}

void GameLayer::StartRelay() {
  relay.Clear();
  relay.Add(game->PlayElementFinished, Relay(this, PlayElementFinished));
  relay.Add(game->AllPlayElementsFinished, Relay(this, AllPlayElementsFinished));
  relay.Add(game->WinDisplayed, Relay(this, WinDisplayed));
  relay.Add(game->FinishedTransition, Relay(this, FinishedTransition));
}

bool GameLayer::Unload() {
  if (Loading() || Unloading()) return false;
  ClearAdditionalRequestData();
  if (!Loaded()) {
    FinishedUnloading(FullUnloadGameBundlesIfError());
    return true;
  }
  state = State::Unloading;
  loadingFromAvailableAssets = false;
  toGame.Clear();
  relay.Clear();
  std::exchange(game, nullptr)->Unload();
  return true;
}

void GameLayer::HandleSceneUnloaded(const std::string& sceneName) {
  if (!Unloading() || !sceneControllers.erase(sceneName) || !sceneControllers.empty()) return;
  state = State::Idle;
  // A listener may load the next game, which changes the name.
  FinishedUnloading(std::string(lastLoadedGameName));
}

std::string GameLayer::FullUnloadGameBundlesIfError() {
  auto bundles = BundlesOf(lastLoadedGameName);
  if (std::erase_if(bundles, NeedsDownload) == 0) return lastLoadedGameName;
  for (const std::string& bundle : bundles) AssetBundleManager::UnloadAssetBundle(bundle);
  return std::exchange(lastLoadedGameName, "");
}

float GameLayer::LoadProgress() const {
  if (Loaded()) return 1;
  if (!Loading()) return !lastLoadedGameName.empty() && gameDownloadSizes.contains(lastLoadedGameName) ? 1 : 0;
  const float download = std::max(0.f, AssetBundleManager::GetAssetBundleGroupLoadProgress(lastLoadedGameName));
  if (request == Request::BundlesOnly) return loadingFromAvailableAssets ? 1 : download;
  const float scenes = expectedScenes > 0 ? static_cast<float>(sceneControllers.size()) / expectedScenes : 0;
  return loadingFromAvailableAssets ? scenes : DownloadShare * download + ScenesShare * scenes;
}

int GameLayer::LoadSize() {
  const bool downloads = !Unloading() && !loadingFromAvailableAssets;
  const int size = downloads ? AssetBundleManager::GetAssetBundleGroupLoadSize(lastLoadedGameName) : 0;
  return gameDownloadSizes.try_emplace(lastLoadedGameName, size).first->second;
}

void GameLayer::RequestSpin(const INetworkData& powerHitData) {
  if (Loaded()) game->CreateSpinRequest(powerHitData);
}

void GameLayer::AppendAdditionalRequestData(const std::vector<INetworkData>& requestData) {
  spinRequestData.insert(spinRequestData.end(), requestData.begin(), requestData.end());
}

}  // namespace Pelzo
