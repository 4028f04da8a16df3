/*
 * Loads the catalogue, the bundle groups and any awaited games, and reports one joint result.
 * Names move out of `awaited` as reports come in, and into `failed` if they did not load; when
 * `awaited` is empty, `Check` completes the load or fails it. Groups go to the bundle manager,
 * while games are preloaded one after another through the game layer. `Begin` has to come first,
 * as it fills `groups`, and a name that is no key there counts as a game.
 */
#include "shell/InitialLoad.h"

#include "cabinet/GameLayer.h"
#include "host/content/AssetBundleManager.h"
#include "host/content/AvailableGames.h"
#include "host/content/CasinoAssetBundles.h"

namespace Pelzo::Casino {
namespace {

const std::string AvailableGamesAssetGroupName = "AvailableGamesAssetBundles";
const std::string CoreAssetGroupName = "CoreCasinoAssetsBundles";
const std::string InitialPreloadAssetGroupName = "IntitalPreloadAssetsBundles";
const std::string SplashScreenAssetGroupName = "SplashScreenAssetsBundles";

/// The catalogue makes three attempts in each.
constexpr int CatalogueSeries = 2;

}  // namespace

void InitialLoad::Begin() {
  groups = {{AvailableGamesAssetGroupName, {}},
            {CoreAssetGroupName, CasinoAssetBundles::CoreAssetBundleIds()},
            {InitialPreloadAssetGroupName, {std::string(CasinoAssetBundles::Carousel)}},
            {SplashScreenAssetGroupName, {}}};
  // The preload group is awaited from the start, so the load cannot complete before that group has
  // been requested and has reported. The splash is left out, so completion does not wait for it.
  awaited = {AvailableGamesAssetGroupName, CoreAssetGroupName, InitialPreloadAssetGroupName};

  IGameLayer& games = GameLayer::Instance();
  // Dropped on completion, so games launched later do not report here.
  untilCompleted.Add(games.FinishedLoading, {this, [this](const std::string& id) { GameReportedHandler(id, true); }});
  untilCompleted.Add(games.ErrorLoading, {this, [this](const std::string& id) { GameReportedHandler(id, false); }});
  untilCompleted.Add(AssetBundleManager::AssetMapLoadError(), {this, &InitialLoad::Fail});
  LoadCatalogue();
}

void InitialLoad::LoadSplash(const std::string& bundle) {
  groups[SplashScreenAssetGroupName] = {bundle};
  Request(SplashScreenAssetGroupName);
}

void InitialLoad::LoadCoreGroups() {
  // Core loading and the catalogue may come in either order. If the catalogue is late, its ready
  // handler sees this flag and requests the games' group.
  coreIsDue = true;
  if (AvailableGames::IsReady()) RequestOnce(AvailableGamesAssetGroupName);
  RequestOnce(CoreAssetGroupName);
}

void InitialLoad::AddPreloadBundles(const std::vector<std::string>& bundles) {
  std::ranges::copy(bundles, std::back_inserter(groups[InitialPreloadAssetGroupName]));
}

void InitialLoad::AwaitGame(const std::string& gameId) {
  if (!groups.contains(gameId)) awaited.insert(gameId);
}

void InitialLoad::LoadPreloadGroupAndGame() {
  PreloadNextGame();
  RequestOnce(InitialPreloadAssetGroupName);
  // `PreloadNextGame` may have dropped the last awaited name, and then no report would follow to
  // complete the load.
  Check();
}

void InitialLoad::Retry() {
  if (state != State::Failed) return;
  state = State::Loading;
  // Emptied and awaited again before the first request, since a report may arrive inside a
  // request. Otherwise the first group to succeed could complete the load while others are still
  // missing.
  const auto again = std::exchange(failed, {});
  awaited.insert(again.begin(), again.end());
  AssetBundleManager::RetryAssetMap();
  if (catalogueFailures == CatalogueSeries) {
    catalogueFailures = 0;
    LoadCatalogue();
  }
  for (const std::string& name : again) {
    // Games are left to `PreloadNextGame`, which takes them singly.
    if (groups.contains(name)) Request(name);
  }
  PreloadNextGame();
  Check();
}

void InitialLoad::Reject() {
  // Leaves `Completed`, as `Fail` acts only while loading. With the core group marked as failed,
  // `Retry` requests just that group if nothing else failed, and its success completes the load
  // again.
  state = State::Loading;
  // The lobby and its cabinet share so much that any of these may be the damaged one.
  AssetBundleManager::DiscardAssetBundles(groups[CoreAssetGroupName]);
  failed.insert(CoreAssetGroupName);
  Fail();
}

void InitialLoad::LoadCatalogue() {
  AvailableGames::Error().AddOnce({this, &InitialLoad::AvailableGamesErrorHandler});
  AvailableGames::Init({this, &InitialLoad::AvailableGamesReadyHandler});
}

void InitialLoad::AvailableGamesReadyHandler() {
  groups[AvailableGamesAssetGroupName] = CasinoAssetBundles::GetAllGameAssetBundleIds();
  if (coreIsDue) RequestOnce(AvailableGamesAssetGroupName);
  PreloadNextGame();
  Check();
}

void InitialLoad::AvailableGamesErrorHandler() {
  // The first failed series makes the count 1 and starts another; the second makes it 2 and fails
  // the load. `Retry` then starts again from 0.
  if (++catalogueFailures < CatalogueSeries) {
    LoadCatalogue();
  } else {
    Fail();
  }
}

void InitialLoad::RequestOnce(const std::string& group) {
  // Only the first insertion succeeds, so repeated calls are harmless. `Retry` calls `Request`
  // directly, as this would swallow the repeat.
  if (requested.insert(group).second) Request(group);
}

void InitialLoad::Request(const std::string& group) {
  AssetBundleManager::LoadAssetBundleGroup(group, groups[group], {this, &InitialLoad::GroupLoadedHandler});
}

void InitialLoad::PreloadNextGame() {
  // While the layer is loading, nothing is started; the report of that game leads back here for
  // the next one.
  if (state == State::Completed || !AvailableGames::IsReady() || GameLayer::Instance().Loading()) return;
  const auto isGame = [this](const std::string& name) { return !groups.contains(name); };
  std::erase_if(awaited, [&](const std::string& name) { return isGame(name) && !AvailableGames::IsSupported(name); });
  const auto game = std::ranges::find_if(awaited, isGame);
  if (game != awaited.end()) GameLayer::Instance().Preload(*game);
}

void InitialLoad::GroupLoadedHandler(const std::string& group, bool success) {
  if (state == State::Completed) return;
  Settle(group, success);
  if (group == SplashScreenAssetGroupName && success) SplashLoadedEvent();
  if (group == SplashScreenAssetGroupName && !success) Fail();
  Check();
}

void InitialLoad::GameReportedHandler(const std::string& gameId, bool success) {
  // The game is settled first, so it is not picked again at once. One that failed waits for
  // `Retry`.
  Settle(gameId, success);
  PreloadNextGame();
  Check();
}

void InitialLoad::Settle(const std::string& name, bool success) {
  awaited.erase(name);
  failed.erase(name);
  if (!success) failed.insert(name);
}

void InitialLoad::Check() {
  // Failures wait for the remaining reports. If the core group fails while the preload group is
  // awaited, `Fail` follows only once the latter has reported.
  if (state != State::Loading || !awaited.empty()) return;
  if (!failed.empty()) return Fail();
  state = State::Completed;
  untilCompleted.Clear();
  CompletedEvent();
}

void InitialLoad::Fail() {
  if (state != State::Loading) return;
  // Set before the event, so a listener may call `Retry` from inside it.
  state = State::Failed;
  FailedEvent();
}

}  // namespace Pelzo::Casino
