/*
 * Answers questions about one bundle record from its own fields and the cache. Those about the
 * cache go by the selected file, so a call of `SelectVariant` can change the answers. Apart from
 * that selection, nothing here alters the record.
 */
#include "host/content/AssetBundleReference.h"

namespace Pelzo {

void AssetBundleReference::SelectVariant(const VariantPreference& preference) {
  for (const std::string& variant : preference) {
    selected = std::ranges::find(files, variant, &ListedFile::variant) - files.begin();
    if (selected < files.size()) return;
  }
  selected = 0;
}

AssetBundleStatus AssetBundleReference::Status(const BundleCache& cache) const {
  using enum AssetBundleStatus;
  // The order matters: an error is tested before the count, so a bundle that failed while it has
  // holders is not called loaded.
  if (loading) return Loading;
  if (error) return RequiresDownload;
  if (dependencyError) return RequiresDependencyDownloads;
  if (references > 0) return Loaded;
  if (!IsCachedIn(cache)) return RequiresDownload;
  return MissingDependencies(cache).empty() ? Cached : RequiresDependencyDownloads;
}

std::vector<std::string> AssetBundleReference::MissingDependencies(const BundleCache& cache) const {
  std::vector<std::string> missing;
  for (const AssetBundleReference* dependency : File().dependencies) {
    if (!dependency->IsLoaded() && !dependency->IsCachedIn(cache)) missing.push_back(dependency->path);
  }
  return missing;
}

std::optional<float> AssetBundleReference::Progress() const {
  // A size of -1, with nothing to download, counts as complete, and 0 as not begun.
  if (loading && downloadSize <= 0) return downloadSize < 0 ? 1 : 0;
  if (loading && loadingOperation) return loadingOperation->Progress();
  return references > 0 ? std::optional(1.f) : std::nullopt;
}

}  // namespace Pelzo
