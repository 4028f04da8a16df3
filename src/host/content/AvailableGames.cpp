/*
 * Loads the catalogue of games as a bundle and answers lookups from it. `Init` starts the load,
 * the handler repeats failed attempts, and `Adopt` stores the result and raises `Ready`. Status,
 * events and catalogue are shared through one singleton. The queries do not need it to exist:
 * without it they report nothing loaded.
 */
#include "host/content/AvailableGames.h"

#include <set>

#include "host/content/AssetBundleManager.h"
#include "host/network/link/RetryPolicy.h"

namespace Pelzo {
namespace {

/// The application's one catalogue, and its way here.
struct CatalogueLoad : Tracked, Singleton<CatalogueLoad> {
  static constexpr RetryPolicy Retries{.attempts = 3};

  void Start() {
    status = AvailableGamesStatus::Loading;
    // Gives a new `Init` after an error its full number of attempts again.
    failures = 0;
    Attempt();
  }

  void Attempt() {
    AssetBundleManager::LoadAssetBundle(AvailableGames::BundleName, {this, &CatalogueLoad::BundleLoadedHandler});
  }

  void BundleLoadedHandler(const std::string& path, bool success) {
    // A load that reports success but leaves no bundle to fetch counts as a failure as well.
    if (const auto bundle = success ? AssetBundleManager::FetchAssetBundle(path) : nullptr) {
      return AvailableGames::Adopt(bundle->Load<AvailableGames>(AvailableGames::AssetName));
    }
    if (Retries.AllowsAnother(++failures)) return Attempt();
    // Set before the event, so that a subscriber calling `Init` from it starts a new load; under
    // `Loading` it would merely subscribe. Subscribers to `ready` are kept for a later success.
    status = AvailableGamesStatus::Error;
    error.Take()();
  }

  Event<> ready;
  Event<> error;
  AvailableGamesStatus status = AvailableGamesStatus::Uninitialized;
  int failures = 0;
  AssetRef<AvailableGames> catalogue;
};

}  // namespace

PELZO_REGISTER(AvailableGames);

void AvailableGames::Game::Describe(Description<Game>& d) {
  d.Field("workingName", &Game::workingName, Required)
      .Field("mainScene", &Game::mainScene)
      .Field("bundles", &Game::bundles)
      .Field("bundleGroups", &Game::bundleGroups);
}

void AvailableGames::GameBundleGroup::Describe(Description<GameBundleGroup>& d) {
  d.Field("groupName", &GameBundleGroup::groupName).Field("bundles", &GameBundleGroup::bundles);
}

void AvailableGames::Describe(Description<AvailableGames>& d) {
  d.Field("gameBundleGroups", &AvailableGames::gameBundleGroups)
      .Field("universalBundles", &AvailableGames::universalBundles)
      .Field("games", &AvailableGames::games);
}

// Expands the bundle list of each game in place, so a second call would add the shared bundles
// again. With universal bundle U, own bundle A and a group holding B, the list becomes U, A, B.
// Repeated bundles are not removed.
void AvailableGames::Loaded() {
  std::map<std::string, std::vector<std::string>> groups;
  for (const GameBundleGroup& group : gameBundleGroups) groups[group.groupName] = group.bundles;
  groups.erase("");

  std::set<std::string> taken{""};
  for (Game& game : games) {
    if (!taken.insert(game.workingName).second) {
      throw ContentError("Each game needs a working name of its own, and \"{}\" is none.", game.workingName);
    }
    game.bundles.insert(game.bundles.begin(), universalBundles.begin(), universalBundles.end());
    // A group name that is not defined yields an empty list here and adds nothing.
    for (const std::string& group : game.bundleGroups) std::ranges::copy(groups[group], back_inserter(game.bundles));
  }
}

Event<>& AvailableGames::Ready() { return CatalogueLoad::Instance().ready; }

Event<>& AvailableGames::Error() { return CatalogueLoad::Instance().error; }

void AvailableGames::Init(const Callback<>& ready) {
  // Subscribing comes first, so that when the catalogue is already loaded the next line calls this
  // callback too.
  Ready().AddOnce(ready);
  if (IsReady()) return Ready().Take()();
  if (Status() != AvailableGamesStatus::Loading) CatalogueLoad::Instance().Start();
}

void AvailableGames::Adopt(AssetRef<AvailableGames> catalogue) {
  CatalogueLoad& load = CatalogueLoad::Instance();
  load.catalogue = std::move(catalogue);
  // Has to precede the event, as subscribers may ask `IsReady`.
  load.status = AvailableGamesStatus::Loaded;
  load.ready.Take()();
}

AvailableGamesStatus AvailableGames::Status() {
  const CatalogueLoad* load = CatalogueLoad::Existing();
  return load ? load->status : AvailableGamesStatus::Uninitialized;
}

// The span, like the pointer from `TryGet`, looks into the held catalogue and is valid only while
// that lives; `Adopt` may replace it.
std::span<const AvailableGames::Game> AvailableGames::AllGames() {
  const CatalogueLoad* load = CatalogueLoad::Existing();
  if (!load || !load->catalogue) return {};
  return load->catalogue->games;
}

const AvailableGames::Game* AvailableGames::TryGet(std::string_view gameName) {
  const std::span<const Game> games = AllGames();
  const auto found = std::ranges::find(games, gameName, &Game::workingName);
  return found == games.end() ? nullptr : &*found;
}

}  // namespace Pelzo
