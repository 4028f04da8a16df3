/*
 * Keeps bundles in the order they were added and searches from the back, so that the newest of a
 * name wins, and loads one with its dependencies depth first.
 */
#include "runtime/content/Bundles.h"

namespace Pelzo {

void Bundles::Add(std::shared_ptr<Bundle> bundle) {
  loaded.push_back(bundle);
  AddedEvent(*bundle);
}

void Bundles::Remove(const std::string& name) {
  const auto removed = Find(name);
  std::erase(loaded, removed);
}

std::shared_ptr<Bundle> Bundles::LoadFrom(const std::filesystem::path& folder, const std::string& name) {
  if (const auto present = Find(name)) return present;
  const auto bundle = std::make_shared<Bundle>(BundleFile::Read(folder / name));
  if (bundle->Name() != name) throw ContentError("The file \"{}\" holds the bundle \"{}\".", name, bundle->Name());
  // Added before its dependencies load, so that two bundles that name each other end at the check
  // above instead of recursing forever.
  Add(bundle);
  try {
    for (const std::string& dependency : bundle->File().dependencies) LoadFrom(folder, dependency);
  } catch (const ContentError&) {
    Remove(name);
    throw;
  }
  return bundle;
}

std::shared_ptr<Bundle> Bundles::Find(const std::string& name) const {
  const auto found = std::ranges::find(loaded.rbegin(), loaded.rend(), name, &Bundle::Name);
  return found == loaded.rend() ? nullptr : *found;
}

}  // namespace Pelzo
