/*
 * Loads bundles by reference count and enters the finished ones in the shared Bundles. Load holds
 * a bundle and its dependencies, and Hold starts the downloads that are needed. CheckFinished
 * settles a bundle once its own bytes and its direct dependencies have ended, and then checks
 * those that waited for it. Release counts down and drops a bundle from memory at zero. Callbacks
 * gather in due meanwhile and run last.
 */
#include "host/content/AssetBundleLoader.h"

#include "runtime/content/Bundles.h"

namespace Pelzo {
namespace {

/// A cached copy tells none, and counts as much that is still to come. Of a bundle that was shipped, it is known.
std::int64_t SizeOf(const FileDownload& download) {
  const auto shipped = Bundles::Instance().Find(download.Filename());
  return download.Filesize() < 0 && shipped ? std::ssize(shipped->File().Bytes()) : download.Filesize();
}

}  // namespace

void AssetBundleLoader::Load(AssetBundleReference& bundle, const BundleLoadedCallback& loaded,
                             const VariantPreference& variants) {
  Hold(bundle, variants);
  ++bundle.manualLoadCount;
  // Must follow Hold, which would take the flag for a load under way and start no download. It is
  // set for a loaded bundle too, so that CheckFinished goes on to report it.
  bundle.loading = true;
  bundle.assetBundleLoadedEvent += loaded;
  // All are held before the first is checked. Otherwise a dependency could settle while one that
  // it needs itself has not begun.
  for (AssetBundleReference* dependency : bundle.File().dependencies) Hold(*dependency, variants);
  for (AssetBundleReference* dependency : bundle.File().dependencies) CheckFinished(*dependency);
  CheckFinished(bundle);
  due.Take()();
}

// A bundle that failed is tried again, even while an earlier load still holds it. If only one of its dependencies
// failed, it has its own bytes and merely waits for that one again.
void AssetBundleLoader::Hold(AssetBundleReference& bundle, const VariantPreference& variants) {
  ++bundle.references;
  if (bundle.loading || (bundle.loadedBundle && !bundle.dependencyError)) return;
  bundle.loading = true;
  if (bundle.loadedBundle) return;
  bundle.SelectVariant(variants);
  Download(bundle);
}

void AssetBundleLoader::Download(AssetBundleReference& bundle) {
  // CheckFinished takes a bundle with neither bytes nor an error as still downloading, so an old
  // error would end the new load at once.
  bundle.error = false;
  bundle.downloadSize = 0;
  const auto announced = [&bundle](const FileDownload& download) {
    bundle.downloadSize = SizeOf(download);
    bundle.loadingOperation = download;
  };
  const auto finished = [this, &bundle](std::shared_ptr<Bundle> downloaded) {
    DownloadEndedHandler(bundle, downloaded);
  };
  const auto& file = bundle.File();
  fetcher.Fetch({file.location + file.fetchPath, bundle.path, file.hash, {this, announced}, {this, finished}});
}

void AssetBundleLoader::DownloadEndedHandler(AssetBundleReference& bundle, std::shared_ptr<Bundle> downloaded) {
  bundle.error = !downloaded;
  bundle.loadedBundle = std::move(downloaded);
  CheckFinished(bundle);
  due.Take()();
}

void AssetBundleLoader::CheckFinished(AssetBundleReference& bundle) {
  const bool downloading = !bundle.loadedBundle && !bundle.error;
  if (!bundle.loading || downloading) return;
  const auto& dependencies = bundle.File().directDependencies;
  // Waits for one dependency at a time. With two still loading, the bundle queues at the first,
  // and is checked again when that one ends. It may stand in a queue twice, but once it has
  // settled, the second check returns early.
  if (const auto awaited = std::ranges::find_if(dependencies, &AssetBundleReference::loading);
      awaited != dependencies.end()) {
    return (*awaited)->waitingForLoad.push_back(&bundle);
  }

  // Cleared before any hold is given back, since CheckUnloaded passes over a bundle that is
  // loading.
  bundle.loading = false;
  bundle.dependencyError = std::ranges::any_of(dependencies, &AssetBundleReference::HasError);
  const bool success = !bundle.HasError();
  if (success && Bundles::Instance().Find(bundle.path) != bundle.loadedBundle) {
    Bundles::Instance().Add(bundle.loadedBundle);
  }
  // The outcome is captured by value, because a callback that runs earlier may already have
  // started another load of this bundle.
  due += [&bundle, success, loaded = bundle.assetBundleLoadedEvent.Take()] { loaded(bundle.path, success); };
  while (!success && bundle.manualLoadCount > 0) UndoLoad(bundle);
  for (AssetBundleReference* waiting : std::exchange(bundle.waitingForLoad, {})) CheckFinished(*waiting);
  // Releases that came during the load dropped nothing, so the check is made up for here.
  CheckUnloaded(bundle);
}

void AssetBundleLoader::Unload(AssetBundleReference& bundle, const Callback<const std::string&>& unloaded) {
  // Nothing is left to undo, for example after a failed load, whose holds CheckFinished has
  // already given back.
  if (bundle.manualLoadCount == 0) return unloaded(bundle.path);
  // Added before UndoLoad, whose check reports it even if others still hold the bundle. During a
  // load the report waits until that ends.
  bundle.assetBundleUnloadedEvent += unloaded;
  UndoLoad(bundle);
  due.Take()();
}

void AssetBundleLoader::Discard(AssetBundleReference& bundle) {
  if (!bundle.loadedBundle || bundle.loading) return;
  DropFromMemory(bundle);
  bundle.error = true;
}

void AssetBundleLoader::KeepDuring(const std::vector<AssetBundleReference*>& bundles,
                                   const std::function<void()>& work) {
  // The list is fixed before the work, so that exactly the bundles that gained a reference lose it
  // afterwards. A dependency shared by two bundles stands in it twice, and goes up and down by
  // two.
  std::vector<AssetBundleReference*> kept = bundles;
  for (const AssetBundleReference* bundle : bundles)
    std::ranges::copy(bundle->File().dependencies, back_inserter(kept));
  std::erase_if(kept, [](const AssetBundleReference* bundle) { return !bundle->loadedBundle; });
  for (AssetBundleReference* bundle : kept) ++bundle->references;
  work();
  for (AssetBundleReference* bundle : kept) Release(*bundle);
  due.Take()();
}

// Gives back what one Load took: a reference to each dependency and one to the bundle itself.
void AssetBundleLoader::UndoLoad(AssetBundleReference& bundle) {
  --bundle.manualLoadCount;
  for (AssetBundleReference* dependency : bundle.File().dependencies) Release(*dependency);
  Release(bundle);
}

void AssetBundleLoader::Release(AssetBundleReference& bundle) {
  --bundle.references;
  CheckUnloaded(bundle);
}

void AssetBundleLoader::CheckUnloaded(AssetBundleReference& bundle) {
  if (bundle.loading) return;
  if (bundle.references == 0) DropFromMemory(bundle);
  if (!bundle.assetBundleUnloadedEvent) return;
  due += [&bundle, unloaded = bundle.assetBundleUnloadedEvent.Take()] { unloaded(bundle.path); };
}

void AssetBundleLoader::DropFromMemory(AssetBundleReference& bundle) {
  const auto dropped = std::exchange(bundle.loadedBundle, nullptr);
  Bundles* const loaded = Bundles::Existing();
  // Another bundle may stand under this name by now, so only the very one that was dropped is
  // removed.
  if (dropped && loaded && loaded->Find(dropped->Name()) == dropped) loaded->Remove(dropped->Name());
}

}  // namespace Pelzo
