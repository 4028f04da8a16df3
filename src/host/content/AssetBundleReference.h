#pragma once

#include <boost/describe/enum.hpp>

#include "host/content/BundleCache.h"
#include "host/network/downloads/FileDownload.h"
#include "runtime/base/Callback.h"
#include "runtime/content/Bundle.h"

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(AssetBundleStatus, Unknown, Loaded, Loading, Cached, RequiresDownload,
                        RequiresDependencyDownloads)

/// Called with the path of a bundle or the name of a group, and whether all of it is loaded.
using BundleLoadedCallback = Callback<const std::string&, bool>;
/// Names of variants, best first.
using VariantPreference = std::vector<std::string>;

/// A bundle that a manifest lists: the files that it comes as, and how far it is loaded. `AssetBundleLoader` drives it.
struct AssetBundleReference {
  struct ListedFile {
    /// Empty for the file without one.
    std::string variant;
    std::string location;
    /// The name to download: the path, and behind it perhaps "_" with the hash, and "." with the variant.
    std::string fetchPath;
    Digest hash;
    std::vector<AssetBundleReference*> directDependencies;
    std::vector<AssetBundleReference*> dependencies;
  };

  /// The file of the selected variant.
  const ListedFile& File() const { return files[selected]; }
  void SelectVariant(const VariantPreference& preference);

  bool HasError() const { return error || dependencyError; }
  bool IsLoaded() const { return references > 0 && !loading && !HasError(); }
  bool IsCachedIn(const BundleCache& cache) const { return cache.IsVersionCached(path, File().hash); }
  AssetBundleStatus Status(const BundleCache& cache) const;
  /// The paths of the dependencies that are neither loaded nor cached.
  std::vector<std::string> MissingDependencies(const BundleCache& cache) const;
  /// From 0 to 1; none while it is neither loading nor held.
  std::optional<float> Progress() const;

  /// The name without hash and variant.
  std::string path;
  /// The first is the one without a variant, whether or not a manifest lists that.
  std::vector<ListedFile> files;
  std::size_t selected = 0;

  /// Until its own download and those of its dependencies have ended.
  bool loading = false;
  bool error = false;
  bool dependencyError = false;
  /// Its holders: one for each load of it, and one for each load of a bundle that depends on it.
  int references = 0;
  int manualLoadCount = 0;

  /// 0 until it is reported; -1 when there is none, as for a cached copy.
  std::int64_t downloadSize = 0;
  Ref<const FileDownload> loadingOperation;
  std::shared_ptr<Bundle> loadedBundle;

  std::vector<AssetBundleReference*> waitingForLoad;
  BundleLoadedCallback assetBundleLoadedEvent;
  Callback<const std::string&> assetBundleUnloadedEvent;
};

}  // namespace Pelzo
