/*
 * Answers which existing bundles hold an asset, first from the loaded bundles and then from a
 * catalogue of the folder. The catalogue is filled once, by the first call that needs it, so files
 * that come into the folder later go unnoticed by the same object.
 */
#include "runtime/authoring/BuiltContent.h"

#include <ranges>

namespace Pelzo {

std::vector<std::string> BuiltContent::BundlesWith(const std::string& asset) {
  // One loaded bundle ends the search, so several names can come only from the folder.
  for (const auto& bundle : Bundles::Instance().All() | std::views::reverse) {
    if (bundle->Contains(asset)) return {bundle->Name()};
  }
  std::vector<std::string> bundles;
  for (auto [at, end] = Catalogue().equal_range(asset); at != end; ++at) bundles.push_back(at->second);
  return bundles;
}

std::vector<std::string> BuiltContent::AssetNames() {
  std::vector<std::string> names;
  for (const auto& bundle : Bundles::Instance().All()) std::ranges::copy(bundle->AssetNames(), back_inserter(names));
  std::ranges::copy(Catalogue() | std::views::keys, back_inserter(names));
  return names;
}

bool BuiltContent::Has(const std::string& bundle) const {
  return Bundles::Instance().Find(bundle) || is_regular_file(folder / bundle);
}

const std::multimap<std::string, std::string>& BuiltContent::Catalogue() {
  if (catalogue) return *catalogue;
  catalogue.emplace();
  // With an error code, a folder that cannot be opened gives no entries instead of throwing, and
  // the catalogue stays empty.
  std::error_code noFolder;
  for (const auto& file : std::filesystem::directory_iterator(folder, noFolder)) {
    const Bundle bundle(BundleFile::Read(file));
    for (const std::string& asset : bundle.AssetNames()) catalogue->emplace(asset, bundle.Name());
  }
  return *catalogue;
}

}  // namespace Pelzo
