#pragma once

#include "runtime/content/Bundles.h"

namespace Pelzo {

/// The bundles that exist already, for text that is compiled beside them: the loaded ones, and those in a folder.
class BuiltContent {
 public:
  explicit BuiltContent(std::filesystem::path folder) : folder(std::move(folder)) {}

  /// The newest loaded bundle with an asset of this name, or else all those of the folder that have one.
  std::vector<std::string> BundlesWith(const std::string& asset);
  std::vector<std::string> AssetNames();
  bool Has(const std::string& bundle) const;
  /// Loads it with its dependencies, unless it is loaded.
  Bundle& Load(const std::string& bundle) const { return *Bundles::Instance().LoadFrom(folder, bundle); }

 private:
  /// The bundles of the folder by the names of their assets, read when first asked for.
  const std::multimap<std::string, std::string>& Catalogue();

  std::filesystem::path folder;
  std::optional<std::multimap<std::string, std::string>> catalogue;
};

}  // namespace Pelzo
