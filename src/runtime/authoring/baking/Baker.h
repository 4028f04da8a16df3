#pragma once

#include <filesystem>
#include <map>

#include "runtime/content/ContentNode.h"
#include "runtime/content/Digest.h"

namespace Pelzo {

/// Turns the recipes of blob fields into bytes.
class Baker {
 public:
  struct Baked {
    static Baked Of(std::string bytes);

    std::shared_ptr<const std::string> bytes;
    Digest digest;
  };

  /// The user's cache, which all checkouts of a machine share. It may be deleted at any time.
  static std::filesystem::path SharedCacheFolder();

  /// What took an outside tool is kept in the folder, under the digest of all that went into it.
  explicit Baker(std::filesystem::path cacheFolder) : cacheFolder(std::move(cacheFolder)) {}

  /// Bakes all that looks like a recipe within the assets, on all cores. Mistakes wait until `Bake` comes to them.
  void BakeAhead(const std::vector<const ContentNode*>& assets);
  /// Throws a `ContentError` for a recipe that is wrong.
  Baked Bake(const ContentNode& recipe) const;

 private:
  Baked BakeNow(const ContentNode& recipe) const;

  std::filesystem::path cacheFolder;
  /// By where each recipe stands and what it says. One that failed has no bytes.
  std::map<std::string, Baked> ready;
};

}  // namespace Pelzo
