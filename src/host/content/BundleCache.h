#pragma once

#include <filesystem>
#include <functional>

#include "runtime/content/Digest.h"

namespace Pelzo {

/// Downloaded bundles on the disk: a folder for each name, and in it a file for each version. A disk that refuses only
/// leaves it emptier.
class BundleCache {
 public:
  /// Whether a name from outside may become a folder's. All operations here pass over any other.
  static bool IsPlainName(std::string_view name);

  explicit BundleCache(std::filesystem::path folder);

  /// Where a version lies, or would. Empty for a name that is not plain.
  std::filesystem::path FileOf(const std::string& name, const Digest& hash) const;
  bool IsVersionCached(const std::string& name, const Digest& hash) const;

  void Clear() const;
  void ClearAllBut(const std::function<bool(const std::string& name)>& isKept) const;
  void ClearAllVersions(const std::string& name) const;
  void ClearOtherVersions(const std::string& name, const Digest& kept) const;

 private:
  std::filesystem::path folder;
};

}  // namespace Pelzo
