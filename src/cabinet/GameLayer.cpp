#include "cabinet/GameLayer.h"

#include "cabinet/MainThreadUtility.h"
#include "host/content/AssetBundleManager.h"
#include "host/content/AvailableGames.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/BackgroundLoads.h"

namespace Pelzo {
namespace {

/// Of a load that has to download, this share of the progress is the download; the rest is the scenes.
constexpr float DownloadShare = 0.95f;
constexpr float ScenesShare = 0.05f;

std::vector<std::string> BundlesOf(const std::string& gameName) {
  const auto* entry = AvailableGames::TryGet(gameName);
  return entry ? entry->AssetBundles() : std::vector<std::string>();
}

bool IsAtHand(const std::string& bundle) {
  const auto status = AssetBundleManager::GetAssetBundleStatus(bundle);
  return status == AssetBundleStatus::Loaded || status == AssetBundleStatus::Cached;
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
  if (previous == name) {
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
  if (request == Request::Game) {
    const auto scene = Scenes::Instance().Load(entry->MainScene(), entry->AssetBundles());
    // This runs right after the scene's load. Without the scene, nothing would ever register.
    BackgroundLoads::Instance().Begin({this, [this, name, scene] {
                                         if (!scene->Root()) FailLoad(name);
                                       }});
    return;
  }
  state = State::Idle;
  loadingFromAvailableAssets = false;
  FinishedLoading(name);
}

void GameLayer::FailLoad(const std::string& name) {
  state = State::Idle;
  loadingFromAvailableAssets = false;
  Unload();
  Log::Error("ERROR LOADING {}", name);
  ErrorLoading(name);
}

bool GameLayer::RegisterLoadingGame(IGameController& controller, int sceneCount) {
  if (!Loading()) return false;
  game = controller;
  expectedScenes = sceneCount;
  toGame.Add(controller.FinishedLoading, {this, &GameLayer::HandleGameFinishedLoading});
  toGame.Add(controller.BeginChangeScenes, {this, [this] { relay.Clear(); }});
  toGame.Add(controller.FinishedChangeScenes, {this, &GameLayer::StartRelay});
  return HandOverScenesIfAllRegistered();
}

bool GameLayer::RegisterLoadingScene(ISceneController& scene, const std::string& sceneName) {
  if (!Loading()) return false;
  sceneControllers[sceneName] = scene;
  return HandOverScenesIfAllRegistered();
}

bool GameLayer::HandOverScenesIfAllRegistered() {
  return std::ssize(sceneControllers) != expectedScenes || game->RegisterGameScenes(sceneControllers);
}

void GameLayer::HandleGameFinishedLoading(const std::string& gameName) {
  if (!Loading() || gameName != game->GameName()) return;
  state = State::Loaded;
  StartRelay();
  FinishedLoading(gameName);
}

void GameLayer::StartRelay() {
  relay.Clear();
  relay.Add(game->PlayElementFinished, {this, [this](int element) { PlayElementFinished(element); }});
  relay.Add(game->AllPlayElementsFinished, {this, [this] { AllPlayElementsFinished(); }});
  relay.Add(game->WinDisplayed,
            {this, [this](const std::string& text, int alignment) { WinDisplayed(text, alignment); }});
  relay.Add(game->FinishedTransition, {this, [this](const std::string& scene) { FinishedTransition(scene); }});
}

bool GameLayer::Unload() {
  if (Loading() || Unloading()) return false;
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
