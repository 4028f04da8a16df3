/*
 * Turns the entries of manifests into bundle records that point at each other. `Register` first
 * enters a record for each name, so that the second pass can resolve dependencies whatever the
 * order of the entries. Variants of one path share a record, each as a file of its own. The
 * records sit in a list because its elements keep their addresses as it grows, and both the key
 * map and the dependency lists rely on that.
 */
#include "host/content/AssetBundleRegistry.h"

namespace Pelzo {
namespace {

using ListedFile = AssetBundleReference::ListedFile;

/// A file name such as "casino_tophud_<hash>.hd", taken apart.
struct FileName {
  // Without a dot, `rfind` gives `npos`, so the whole name is kept and the variant stays empty.
  explicit FileName(const Manifest::Entry& entry)
      : withHash(entry.name.substr(0, entry.name.rfind('.'))), path(withHash) {
    if (withHash.size() < entry.name.size()) variant = entry.name.substr(withHash.size() + 1);
    const std::string hash = entry.hash.Text();
    // The character before the hash goes with it: in "lobby_<hash>" the hash is found at 6,
    // erasing starts at 5, and "lobby" remains.
    if (const std::size_t at = path.rfind(hash); at != path.npos && at > 0) path.erase(at - 1, hash.size() + 1);
  }

  // Has to stay declared before `path`, which is initialised from it.
  std::string withHash;
  std::string path;
  std::string variant;
};

}  // namespace

void AssetBundleRegistry::Register(const Manifest& manifest, const std::string& location) {
  for (const Manifest::Entry& entry : manifest.bundles) Enter(entry, location);
  for (const Manifest::Entry& entry : manifest.bundles) {
    const FileName name(entry);
    AssetBundleReference* const bundle = Find(name.path);
    const ListedFile file{name.variant,
                          location,
                          entry.name,
                          entry.hash,
                          Resolve(entry.dependencies, manifest),
                          Resolve(manifest.AllDependencies(entry.name), manifest)};

    // The first file listed for a variant wins; only the placeholder made by `Enter`, known by its
    // default hash, is overwritten.
    const auto known = std::ranges::find(bundle->files, name.variant, &ListedFile::variant);
    if (known == bundle->files.end()) {
      bundle->files.push_back(file);
    } else if (known->hash == Digest()) {
      *known = file;
    }
  }
  RefuseCircles();
}

// Any variant may be the one that is loaded, so the dependencies of all count. Bundles that wait for none are struck
// off in turn, and whatever remains would wait for ever.
void AssetBundleRegistry::RefuseCircles() const {
  // Both maps count edges, not bundles. If two variants of A depend on B, A waits for 2 and stands
  // twice under B, so striking off B brings it to 0.
  std::map<const AssetBundleReference*, std::vector<const AssetBundleReference*>> dependants;
  std::map<const AssetBundleReference*, int> awaited;
  std::vector<const AssetBundleReference*> free;
  for (const AssetBundleReference& bundle : bundles) {
    for (const ListedFile& file : bundle.files) {
      for (const AssetBundleReference* dependency : file.directDependencies) dependants[dependency].push_back(&bundle);
      awaited[&bundle] += file.directDependencies.size();
    }
    if (awaited[&bundle] == 0) free.push_back(&bundle);
  }
  // Goes by index, since the loop body appends to the vector and may move its elements.
  for (std::size_t i = 0; i < free.size(); ++i) {
    for (const AssetBundleReference* dependant : dependants[free[i]]) {
      if (--awaited[dependant] == 0) free.push_back(dependant);
    }
  }
  for (const AssetBundleReference& bundle : bundles) {
    if (awaited[&bundle] > 0) throw ContentError("The dependencies of \"{}\" form a circle.", bundle.path);
  }
}

void AssetBundleRegistry::Enter(const Manifest::Entry& entry, const std::string& location) {
  const FileName name(entry);
  if (!BundleCache::IsPlainName(entry.name) || !BundleCache::IsPlainName(name.path)) {
    throw ContentError("\"{}\" is not a plain file name.", entry.name);
  }
  // This is a reference to the map's slot, so assigning the new record also files it under its
  // path.
  AssetBundleReference*& bundle = byKey[name.path];
  // Until it is listed, the file without a variant has a hash that no download matches.
  if (!bundle) bundle = &bundles.emplace_back(AssetBundleReference{name.path, {{"", location, name.path}}});
  // Does nothing when the name carries no hash, as both keys are then the same.
  byKey.emplace(name.withHash, bundle);
}

std::vector<AssetBundleReference*> AssetBundleRegistry::Resolve(const std::vector<std::string>& names,
                                                                const Manifest& manifest) const {
  std::vector<AssetBundleReference*> resolved;
  for (const std::string& name : names) {
    const Manifest::Entry* entry = manifest.Find(name);
    if (!entry) throw ContentError("The dependency \"{}\" is not listed.", name);
    // Finds a record for each entry of this manifest, because the first pass of `Register` has
    // entered them all.
    resolved.push_back(Find(FileName(*entry).path));
  }
  return resolved;
}

// Destroys the records, so pointers from `Find` must not be used afterwards.
void AssetBundleRegistry::Clear() {
  byKey.clear();
  bundles.clear();
}

AssetBundleReference* AssetBundleRegistry::Find(const std::string& key) const {
  const auto found = byKey.find(key);
  return found == byKey.end() ? nullptr : found->second;
}

std::vector<AssetBundleReference*> AssetBundleRegistry::FindAll(const std::vector<std::string>& keys) const {
  std::vector<AssetBundleReference*> found;
  for (const std::string& key : keys) {
    if (AssetBundleReference* bundle = Find(key)) found.push_back(bundle);
  }
  return found;
}

}  // namespace Pelzo
