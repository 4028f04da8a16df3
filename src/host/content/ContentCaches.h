#pragma once

#include <future>
#include <set>

#include "host/content/AssetBundleRegistry.h"
#include "host/content/AssetMap.h"
#include "host/content/BundleCache.h"

namespace Pelzo {

/// The caches of manifests and of bundles, and the rules for what may stay in them.
class ContentCaches {
 public:
  /// The folder is theirs alone.
  explicit ContentCaches(const std::filesystem::path& folder);

  const BundleCache manifests;
  const BundleCache bundles;

  /// The next cleaning of each cache drops these names.
  void Devalidate(const std::vector<std::string>& names) { invalidAssetBundles.insert(names.begin(), names.end()); }
  /// Each leaves only the versions that its argument lists.
  void CleanManifests(const AssetMap& map);
  void CleanBundles(const AssetBundleRegistry& registry);
  /// Copies what came with the program into the cache, if it is as listed. It need not be fetched then.
  std::future<void> KeepShippedBundles(const AssetBundleRegistry& registry) const;
  /// A bundle is fetched again together with any dependency that has changed, unless the program brought that.
  void DropIncompleteBundles(const AssetBundleRegistry& registry) const;

 private:
  void ClearInvalid(const BundleCache& cache) const;

  std::set<std::string> invalidAssetBundles;
};

}  // namespace Pelzo
