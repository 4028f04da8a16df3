#pragma once

#include <list>

#include "host/content/AssetBundleReference.h"
#include "runtime/content/Manifest.h"

namespace Pelzo {

/// Every bundle that the manifests list, by its path and by its name with the appended hash.
class AssetBundleRegistry {
 public:
  /// A file that an earlier manifest listed stays that one's. Throws a `ContentError` for a name that is not plain, or
  /// for dependencies that are not listed, too many, or form a circle, be it with those of an earlier manifest.
  void Register(const Manifest& manifest, const std::string& location);
  void Clear();

  AssetBundleReference* Find(const std::string& key) const;
  /// Those of the keys that are listed.
  std::vector<AssetBundleReference*> FindAll(const std::vector<std::string>& keys) const;
  const std::list<AssetBundleReference>& All() const { return bundles; }

 private:
  void Enter(const Manifest::Entry& entry, const std::string& location);
  void RefuseCircles() const;
  std::vector<AssetBundleReference*> Resolve(const std::vector<std::string>& names, const Manifest& manifest) const;

  std::list<AssetBundleReference> bundles;
  std::map<std::string, AssetBundleReference*> byKey;
};

}  // namespace Pelzo
