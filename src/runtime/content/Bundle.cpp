/*
 * Turns the JSON text of a bundle's entries into assets. `Load` calls `Decode`, which hands the
 * parsed entry to `NodeReader` with this bundle as the linker. Links are resolved by `LinkAsset`
 * and `LinkBlob`, which ask `Holder` for the right bundle, so one decode can lead to others, also
 * in other bundles.
 */
#include "runtime/content/Bundle.h"

#include "runtime/base/Log.h"
#include "runtime/content/Bundles.h"
#include "runtime/content/NodeReader.h"

namespace Pelzo {

std::vector<std::string> Bundle::AssetNames() const {
  std::vector<std::string> names;
  for (const auto& [name, entry] : file.entries) {
    // Entries that begin with "#" are not listed, and so not suggested by `Entry` either, but can
    // still be asked for by name.
    if (!name.starts_with('#')) names.push_back(name);
  }
  return names;
}

// A `ContentError` ends here as a logged error and a null, while `LinkAsset` lets it go on to its
// caller.
AssetRef<Asset> Bundle::Load(const std::string& name, const ValueReader::Wanted<Asset>& wanted) try {
  const AssetRef<Asset> asset = Decode(name);
  if (!asset || wanted.fits(*asset)) return asset;
  throw ContentError("Expected a {}, but it is a {}.", TypeName(wanted.type), TypeName(typeid(*asset)));
} catch (const ContentError& error) {
  Report({}, name, error.what());
  return nullptr;
}

std::string_view Bundle::Entry(const std::string& name) const {
  const auto found = file.entries.find(name);
  if (found != file.entries.end()) return found->second;
  throw ContentError("The bundle \"{}\" has no asset \"{}\".{}", Name(), name, DidYouMean(name, AssetNames()));
}

AssetRef<Asset> Bundle::Decode(const std::string& name, int depth) {
  if (const auto found = decoded.find(name); found != decoded.end()) return found->second;
  ContentNode node = ContentNode::FromJson(Entry(name));
  node.key = name;
  // Stops a cycle: if A links to B and B back to A, the second decode of A throws here instead of
  // recursing without end.
  if (!underWay.insert(name).second) throw ContentError("\"{}\" refers to itself.", name);
  const AssetRef<Asset> asset = NodeReader::ReadWhole(node, *this, depth);
  underWay.erase(name);
  // A failure is not kept, as the bundle that was missing may yet come.
  if (asset) decoded.emplace(name, asset);
  return asset;
}

void Bundle::Report(const ContentNode&, const std::string& place, const std::string& message) {
  Log::Error("Cannot load {}/{}: {}", Name(), place, message);
}

AssetRef<Asset> Bundle::LinkAsset(ContentNode& name, int depth) {
  const auto target = QualifiedName::Parse(name.text);
  return Holder(target.bundle).Decode(target.name, depth);
}

Blob Bundle::LinkBlob(ContentNode& name) {
  const auto target = QualifiedName::Parse(name.text);
  const Bundle& holder = Holder(target.bundle);
  return holder.file.BlobOf(holder.Entry(target.name));
}

Bundle& Bundle::Holder(const std::string& bundle) {
  if (bundle == Name()) return *this;
  if (const auto other = Bundles::Instance().Find(bundle)) return *other;
  throw ContentError("The bundle \"{}\" is not loaded. Load it before \"{}\" is used.", bundle, Name());
}

QualifiedName QualifiedName::Parse(std::string_view text) {
  // Only the first slash divides, so "shop/icons/Coin" is "icons/Coin" in the bundle "shop".
  const std::size_t slash = text.find('/');
  if (slash == text.npos) return {"", std::string(text)};
  return {std::string(text.substr(0, slash)), std::string(text.substr(slash + 1))};
}

}  // namespace Pelzo
