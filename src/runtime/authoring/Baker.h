#pragma once

#include <filesystem>
#include <functional>

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// Turns the recipes of blob fields into bytes: `{svg: …}` and `{emoji: …}` into PNG, `{sox: …}` into WAV, and
/// `{font: …}` into the file of an installed font.
class Baker {
 public:
  /// What took an outside tool is kept in the folder, under the digest of all that went into it.
  explicit Baker(std::filesystem::path cacheFolder) : cacheFolder(std::move(cacheFolder)) {}

  /// Throws a `ContentError` for a recipe that is wrong.
  std::string Bake(ContentNode& recipe) const;

 private:
  std::string BakeSvg(const ContentNode& source, double scale) const;
  std::string BakeEmoji(const ContentNode& source, double size) const;
  std::string BakeSound(const ContentNode& source, double) const;
  std::string BakeFont(const ContentNode& source, double) const;
  std::string Cached(const std::string& ingredients, const std::function<std::string()>& bake) const;

  std::filesystem::path cacheFolder;
};

}  // namespace Pelzo
