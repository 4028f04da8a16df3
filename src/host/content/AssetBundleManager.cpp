/*
 * Offers content bundles by path, through static functions that work on one shared instance. Loads
 * pass through WhenReady, which runs them at once or queues them until the content server is
 * ready; then the registry finds the bundle and the loader takes over. Unloading and fetching use
 * the instance only if it already exists. Groups are kept by name, so that their progress and size
 * can be asked for later.
 */
#include "host/content/AssetBundleManager.h"

#include "host/network/link/NetworkManager.h"
#include "runtime/base/Log.h"
#include "runtime/base/Text.h"
#include "runtime/content/Bundles.h"

namespace Pelzo {

AssetBundleManager::AssetBundleManager()
    : contentHost(NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN)),
      caches(App().GetOptions().dataFolder / "content"),
      loader(contentHost, caches.bundles),
      mapLoader(NetworkManager::SelectProxy(ServerProxy::RGS), contentHost, caches, registry) {
  // The queue is taken out before it runs, so a request that queues another does not change the
  // list being run.
  contentHost.ServerReadyEvent += {this, [this] { queuedRequests.Take()(); }};
}

std::vector<std::pair<std::string, std::string>> AssetBundleManager::GetAllKnownAssetBundlePaths() {
  std::vector<std::pair<std::string, std::string>> paths;
  for (const auto& mapping : Instance().mapLoader.Map().assetMappings) paths.emplace_back(mapping.Url(), "");
  for (const AssetBundleReference& bundle : Instance().registry.All()) {
    const auto& file = bundle.File();
    // Only a bundle whose fetch path contains its hash is listed: with the hash "ab12", "ui_ab12"
    // is, and "ui" is not.
    if (Contains(file.fetchPath, file.hash.Text())) paths.emplace_back(file.location, file.fetchPath);
  }
  return paths;
}

void AssetBundleManager::WhenReady(const Callback<>& request) {
  if (contentHost.Is(ServerProxyState::Ready)) return request();
  queuedRequests += request;
}

void AssetBundleManager::LoadAssetBundle(const std::string& path, const BundleLoadedCallback& loaded,
                                         const VariantPreference& variants) {
  // Everything is captured by copy, as a queued request can outlive the caller's arguments. The
  // registry is asked only when the request runs, so a bundle that became known in the meantime is
  // found.
  Instance().WhenReady([=] {
    AssetBundleReference* const bundle = Instance().registry.Find(path);
    if (bundle) {
      Instance().loader.Load(*bundle, loaded, variants);
    } else {
      // An unknown path also answers through the callback, so the caller does not wait in vain.
      loaded(path, false);
    }
  });
}

void AssetBundleManager::LoadAssetBundleGroup(const std::string& group, const Paths& paths,
                                              const BundleLoadedCallback& loaded, const VariantPreference& variants) {
  Instance().WhenReady([=] { Instance().StartGroup(group, paths, loaded, variants); });
}

void AssetBundleManager::StartGroup(const std::string& name, const Paths& paths, const BundleLoadedCallback& loaded,
                                    const VariantPreference& variants) {
  for (const std::string& path : paths) {
    if (!registry.Find(path))
      Log::Warning("The group \"{}\" goes without \"{}\", which no manifest lists.", name, path);
  }
  // Stored before Start, which may report inside the call, so that the callback can already ask
  // for the group by name. A group of the same name is replaced, but its pending callbacks keep
  // the old one alive until it has reported.
  const auto group = assetBundleGroups[name] = std::make_shared<AssetBundleDownloadGroup>(name, loaded);
  group->Start(loader, registry.FindAll(paths), variants);
}

void AssetBundleManager::CrossLoadAssetBundleGroup(const std::string& group, const Paths& load, const Paths& unload,
                                                   const BundleLoadedCallback& loaded,
                                                   const VariantPreference& variants) {
  // A bundle in both lists could fall to zero references on the unload and have to be loaded anew.
  // With the extra hold, one that had a single reference goes from 1 to 2, back to 1 on the
  // unload, to 2 on a load that starts at once, and to 1 at the end. The work runs inside the
  // call, so it may capture by reference.
  Instance().loader.KeepDuring(Instance().registry.FindAll(load), [&] {
    for (const std::string& path : unload) UnloadAssetBundle(path);
    LoadAssetBundleGroup(group, load, loaded, variants);
  });
}

void AssetBundleManager::UnloadAssetBundle(const std::string& path, const Callback<const std::string&>& unloaded) {
  // An unload must not create the manager. Without one, or for an unknown path, the callback still
  // runs.
  AssetBundleReference* const bundle = Existing() ? Existing()->registry.Find(path) : nullptr;
  if (bundle) {
    Existing()->loader.Unload(*bundle, unloaded);
  } else {
    unloaded(path);
  }
}

void AssetBundleManager::DiscardAssetBundles(const Paths& paths) {
  for (AssetBundleReference* bundle : Instance().registry.FindAll(paths)) {
    // Both copies have to go. With only the cache cleared, the next load would be content with the
    // bundle in memory, and with only the memory cleared, it could take the cached copy again.
    Instance().caches.bundles.ClearAllVersions(bundle->path);
    Instance().loader.Discard(*bundle);
  }
}

std::shared_ptr<Bundle> AssetBundleManager::FetchAssetBundle(const std::string& path) {
  const AssetBundleReference* const bundle = Existing() ? Existing()->registry.Find(path) : nullptr;
  // Bundles may hold one that the registry does not list, so it is asked directly.
  if (!bundle) return Bundles::Instance().Find(path);
  // A set pointer is not enough, since the loader sets it while dependencies may still be loading.
  return bundle->IsLoaded() ? bundle->loadedBundle : nullptr;
}

AssetBundleStatus AssetBundleManager::GetAssetBundleStatus(const std::string& path) {
  const AssetBundleReference* const bundle = Instance().registry.Find(path);
  return bundle ? bundle->Status(Instance().caches.bundles) : AssetBundleStatus::Unknown;
}

AssetBundleManager::Paths AssetBundleManager::GetMissingDependencies(const std::string& path) {
  const AssetBundleReference* const bundle = Instance().registry.Find(path);
  return bundle ? bundle->MissingDependencies(Instance().caches.bundles) : Paths();
}

float AssetBundleManager::GetAssetBundleGroupLoadProgress(const std::string& group) {
  const auto& groups = Instance().assetBundleGroups;
  // A group whose bundles were all loaded at its start has nothing to sum and gives 0, not 1, so
  // the end of a load is told by the callback and not by this number. An unknown name gives -1.
  return groups.contains(group) ? groups.at(group)->Sum().Progress() : -1;
}

int AssetBundleManager::GetAssetBundleGroupLoadSize(const std::string& group) {
  const auto& groups = Instance().assetBundleGroups;
  return groups.contains(group) ? groups.at(group)->Sum().Size() : -1;
}

int AssetBundleManager::GetAssetBundleLoadSize(const std::string& path) {
  const AssetBundleDownloadGroup::Tally tally = Instance().TallyOf(path);
  // A sum that broke off would be too small, so -1 is given instead.
  return tally.complete ? tally.Size() : -1;
}

AssetBundleDownloadGroup::Tally AssetBundleManager::TallyOf(const std::string& path) const {
  const AssetBundleReference* const bundle = registry.Find(path);
  // An unknown path starts out as incomplete, which keeps it apart from a known bundle with
  // nothing downloaded yet.
  AssetBundleDownloadGroup::Tally tally{.complete = bundle != nullptr};
  if (bundle) tally.Add(*bundle);
  return tally;
}

}  // namespace Pelzo
