/*
 * Links the assets of one bundle by reading each with this object as the reader's linker, which is
 * called back for asset names, blob recipes and object paths. The callbacks rewrite their nodes in
 * place, and packing writes the trees as they then stand, so all must be linked before. Names that
 * lead to another source bundle go to that bundle's own linker, found in the shared map.
 */
#include "runtime/authoring/BundleLinker.h"

#include "runtime/base/Text.h"
#include "runtime/content/NodeReader.h"

namespace Pelzo {

void BundleLinker::LinkAll() {
  for (auto& [name, asset] : sources.bundles.at(bundle)) Link(asset, 0);
}

// Reads an asset once and gives the same reference from then on. One that was begun but has no
// result yet counts as a circle: if A names B and B names A, the second call for A throws.
AssetRef<Asset> BundleLinker::Link(ContentNode& asset, int depth) {
  if (linked.contains(asset.key)) return linked.at(asset.key);
  if (!begun.insert(asset.key).second) {
    throw ContentError("\"{}\" refers to itself by way of this field. Assets cannot form a circle.", asset.key);
  }
  return linked[asset.key] = NodeReader::ReadWhole(asset, *this, depth);
}

void BundleLinker::Report(const ContentNode& node, const std::string& place, const std::string& message) {
  // A fragment may be wrong for one bundle only, and many have assets of the same name.
  sources.mistakes.Add(*node.origin, node.origin->bundle == bundle ? place : bundle + "/" + place, message);
}

AssetRef<Asset> BundleLinker::LinkAsset(ContentNode& name, int depth) {
  const QualifiedName asset = sources.Resolve(name.text, name.origin->bundle);
  name.text = asset.Text();
  if (asset.bundle != bundle) dependencies.try_emplace(asset.bundle, *name.origin);
  if (ContentNode* source = sources.Find(asset)) return all.at(asset.bundle).Link(*source, depth);
  const AssetRef<Asset> built = sources.Built(asset.bundle).Decode(asset.name, depth);
  return built ? built : throw ContentError("\"{}\" cannot be loaded; the log says why.", name.text);
}

Blob BundleLinker::LinkBlob(ContentNode& recipe) {
  // A template that comes from a built bundle has its blobs baked already.
  const auto baked = QualifiedName::Parse(recipe.text);
  // Only a qualified name whose asset part starts with "#" is taken from a built bundle; all else
  // goes to the baker.
  const auto [bytes, digest] = baked.name.starts_with('#') && !baked.bundle.empty()
                                   ? Baker::Baked::Of(std::string(sources.Built(baked.bundle).Entry(baked.name)))
                                   : baker.Bake(recipe);
  const std::string entry = "#" + digest.Text();
  // Equal bytes have the same digest and so share one entry. The returned blob carries the shared
  // pointer along, which keeps the bytes alive.
  const auto kept = blobs.try_emplace(entry, bytes).first->second;
  recipe = {
      .form = ContentNode::Form::Scalar, .key = recipe.key, .text = bundle + "/" + entry, .origin = recipe.origin};
  return {std::as_bytes(std::span(*kept)), kept};
}

void BundleLinker::LinkObjectPath(ContentNode& path) {
  if (!path.text.starts_with('/')) return;
  // A pattern comes here once for each object that it fits, and must be moved only once.
  const auto settled = std::make_shared<Origin>(*path.origin);
  // The root path is emptied in a copy of the origin, so nodes that share the old one keep theirs.
  // With the root "/Body", "/Title" becomes "/Body/Title", and a second call adds nothing.
  path.text.insert(0, std::exchange(settled->rootPath, {}));
  path.origin = settled;
}

std::vector<std::string> BundleLinker::DependencyNames() const {
  std::vector<std::string> names;
  for (const auto& [name, origin] : dependencies) names.push_back(name);
  return names;
}

std::string BundleLinker::Pack() const {
  std::map<std::string, std::string> entries;
  for (const auto& [name, asset] : sources.bundles.at(bundle)) entries[name] = asset.ToJson();
  for (const auto& [name, bytes] : blobs) entries[name] = *bytes;
  return BundleFile::Pack(bundle, DependencyNames(), entries);
}

}  // namespace Pelzo
