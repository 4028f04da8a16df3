#include "host/content/ContentCaches.h"

#include "runtime/content/Bundles.h"
#include "runtime/core/Workers.h"
#include "runtime/device/Files.h"

namespace Pelzo {
namespace {

constexpr auto ManifestFolder = "ManifestCache";
constexpr auto BundleFolder = "AssetBundleCache";

/// Without either cache, whatever else lies in the folder belongs to nobody.
const std::filesystem::path& Prepared(const std::filesystem::path& folder) {
  std::error_code ignored;
  if (!exists(folder / ManifestFolder, ignored) && !exists(folder / BundleFolder, ignored)) remove_all(folder, ignored);
  return folder;
}

}  // namespace

ContentCaches::ContentCaches(const std::filesystem::path& folder)
    : manifests(Prepared(folder) / ManifestFolder), bundles(folder / BundleFolder) {}

void ContentCaches::CleanManifests(const AssetMap& map) {
  manifests.ClearAllBut([&](const std::string& name) {
    return std::ranges::count(map.assetMappings, name, &AssetMap::AssetMapping::fileName) > 0;
  });
  ClearInvalid(manifests);
  for (const AssetMap::AssetMapping& mapping : map.assetMappings) {
    if (mapping.hash) manifests.ClearOtherVersions(mapping.fileName, *mapping.hash);
  }
}

void ContentCaches::CleanBundles(const AssetBundleRegistry& registry) {
  bundles.ClearAllBut([&](const std::string& name) { return registry.Find(name) != nullptr; });
  ClearInvalid(bundles);
  invalidAssetBundles.clear();
  for (const AssetBundleReference& bundle : registry.All()) {
    bundles.ClearOtherVersions(bundle.path, bundle.File().hash);
  }
}

std::future<void> ContentCaches::KeepShippedBundles(const AssetBundleRegistry& registry) const {
  struct Copy {
    BundleFile file;
    Digest hash;
    std::filesystem::path place;
  };
  std::vector<Copy> copies;
  for (const auto& shipped : Bundles::Instance().All()) {
    const AssetBundleReference* const listed = registry.Find(shipped->Name());
    if (!listed || listed->IsCachedIn(bundles)) continue;
    const Digest& hash = listed->File().hash;
    copies.push_back({shipped->File(), hash, bundles.FileOf(listed->path, hash)});
  }
  return Workers::Instance().Do([copies] {
    for (const auto& [file, hash, place] : copies) {
      // A full disk costs the player only a download.
      if (Digest::Of(file.Bytes()) == hash) std::ignore = WriteFileAtomically(place, file.Bytes(), {.durable = false});
    }
  });
}

void ContentCaches::DropIncompleteBundles(const AssetBundleRegistry& registry) const {
  const auto isCached = [this](const AssetBundleReference* bundle) { return bundle->IsCachedIn(bundles); };
  for (const AssetBundleReference& bundle : registry.All()) {
    if (!std::ranges::all_of(bundle.File().dependencies, isCached)) bundles.ClearAllVersions(bundle.path);
  }
}

void ContentCaches::ClearInvalid(const BundleCache& cache) const {
  if (invalidAssetBundles.contains(AssetMap::Everything)) {
    manifests.Clear();
    bundles.Clear();
  }
  for (const std::string& name : invalidAssetBundles) cache.ClearAllVersions(name);
}

}  // namespace Pelzo
