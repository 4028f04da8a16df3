#pragma once

#include "host/content/AssetBundleReference.h"
#include "host/content/BundleFetcher.h"

namespace Pelzo {

/// Loads bundles with their dependencies, counts who holds them, and keeps those that are held in `Bundles`.
/// Callbacks run when all counts and flags have settled, still inside the call, so they may load and unload at will.
class AssetBundleLoader : public Tracked {
 public:
  AssetBundleLoader(FileDownloadServerProxy& connection, const BundleCache& cache) : fetcher(connection, cache) {}

  /// A load that fails is undone before the callback hears of it.
  void Load(AssetBundleReference& bundle, const BundleLoadedCallback& loaded, const VariantPreference& variants);
  void Unload(AssetBundleReference& bundle, const Callback<const std::string&>& unloaded);
  /// Counts a loaded bundle as one that failed, so that the next load downloads it again. Its holders keep their hold.
  void Discard(AssetBundleReference& bundle);
  /// Whatever of these bundles and their dependencies is in memory stays there while `work` runs.
  void KeepDuring(const std::vector<AssetBundleReference*>& bundles, const std::function<void()>& work);

 private:
  void Hold(AssetBundleReference& bundle, const VariantPreference& variants);
  void Download(AssetBundleReference& bundle);
  void DownloadEndedHandler(AssetBundleReference& bundle, std::shared_ptr<Bundle> downloaded);
  void CheckFinished(AssetBundleReference& bundle);
  void UndoLoad(AssetBundleReference& bundle);
  void Release(AssetBundleReference& bundle);
  void CheckUnloaded(AssetBundleReference& bundle);
  void DropFromMemory(AssetBundleReference& bundle);

  BundleFetcher fetcher;
  /// The callbacks that the work in hand has made due. Each entry point runs them last.
  Callback<> due;
};

}  // namespace Pelzo
