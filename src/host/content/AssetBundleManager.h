#pragma once

#include "host/content/AssetBundleDownloadGroup.h"
#include "host/content/AssetMapLoader.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The owner of all downloadable content. Bundles are loaded by path, with their dependencies, and stay loaded until
/// each load is matched by an unload. Loads wait, in order, until the asset map and its manifests have come.
class AssetBundleManager : public Tracked, public Singleton<AssetBundleManager> {
 public:
  using Paths = std::vector<std::string>;

  AssetBundleManager();

  /// Asks for the asset map as soon as the game server's link is ready.
  static void Init() { Instance(); }

  // The asset map.

  /// Raised with a text when the map is refused or empty, or a manifest fails. Loads go on waiting, for the retry.
  static Event<const std::string&>& AssetMapLoadError() { return Instance().mapLoader.AssetMapLoadError; }
  /// Does nothing once a map is being applied or has been.
  static void RetryAssetMap() { Instance().mapLoader.Retry(); }
  static std::string LastLoadedAssetMapTimestamp() { return AssetMapLoader::LastLoadedAssetMapTimestamp(); }
  /// Has the cached copies of these bundles and manifests dropped when the map is applied; "*" means all.
  static void DevalidateAssetBundles(const Paths& names) { Instance().caches.Devalidate(names); }
  /// For diagnosis: the address of each manifest, then location and file of each bundle with a hash in its name.
  static std::vector<std::pair<std::string, std::string>> GetAllKnownAssetBundlePaths();
  static std::string GetBuildTargetName() { return "Android"; }

  // Each callback is called exactly once, and inside the call when there is nothing to wait for.

  /// Fails for a path that no manifest lists.
  static void LoadAssetBundle(const std::string& path, const BundleLoadedCallback& loaded = {},
                              const VariantPreference& variants = {});
  /// Passes over paths that no manifest lists. It takes the place of an earlier group of that name in the queries.
  static void LoadAssetBundleGroup(const std::string& group, const Paths& paths,
                                   const BundleLoadedCallback& loaded = {}, const VariantPreference& variants = {});
  /// Unloads the one list and loads the other; what both need stays in memory.
  static void CrossLoadAssetBundleGroup(const std::string& group, const Paths& load, const Paths& unload,
                                        const BundleLoadedCallback& loaded = {},
                                        const VariantPreference& variants = {});
  /// Undoes one load. The callback comes whether or not others still hold the bundle, but not while it is loading.
  static void UnloadAssetBundle(const std::string& path, const Callback<const std::string&>& unloaded = {});

  /// For bundles that were sound files, and yet damaged inside. The next load fetches them anew, whoever holds them.
  static void DiscardAssetBundles(const Paths& paths);

  // Queries.

  /// None unless it is loaded. A bundle that no manifest lists may have come with the application.
  static std::shared_ptr<Bundle> FetchAssetBundle(const std::string& path);
  static AssetBundleStatus GetAssetBundleStatus(const std::string& path);
  /// Those of its dependencies that would have to be downloaded.
  static Paths GetMissingDependencies(const std::string& path);
  /// From 0 to 1, and in bytes. Each gives -1 for a name that is unknown; all but the group's size also do when a
  /// bundle is neither loading nor held.
  static float GetAssetBundleGroupLoadProgress(const std::string& group);
  static int GetAssetBundleGroupLoadSize(const std::string& group);
  static float GetAssetBundleLoadProgress(const std::string& path) { return Instance().TallyOf(path).Progress(); }
  static int GetAssetBundleLoadSize(const std::string& path);

 private:
  void WhenReady(const Callback<>& request);
  void StartGroup(const std::string& name, const Paths& paths, const BundleLoadedCallback& loaded,
                  const VariantPreference& variants);
  AssetBundleDownloadGroup::Tally TallyOf(const std::string& path) const;

  AssetBundleServerProxy& contentHost;
  ContentCaches caches;
  AssetBundleRegistry registry;
  AssetBundleLoader loader;
  AssetMapLoader mapLoader;
  std::map<std::string, std::shared_ptr<AssetBundleDownloadGroup>> assetBundleGroups;
  Callback<> queuedRequests;
};

}  // namespace Pelzo
