/*
 * Packs a list of bundles into a bundle of its own and answers what a bundle depends on. `Pack`
 * writes by hand the keys that the `Describe` methods name, so a change to one needs the same in
 * the other. `Loaded` fills the index that `Find` uses and has to run before any lookup.
 */
#include "runtime/content/Manifest.h"

#include <set>

#include "runtime/content/BundleFile.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/ContentNode.h"

namespace Pelzo {

void FieldCodec<Digest>::Read(Digest& field, ValueReader& reader) {
  const auto digest = Digest::Parse(reader.ReadText().value_or(""));
  if (!digest) return reader.Fail("Expected a digest of 32 hexadecimal digits.");
  field = *digest;
}

PELZO_REGISTER(Manifest);

void Manifest::Entry::Describe(Description<Entry>& d) {
  d.Field("name", &Entry::name, Required)
      .Field("hash", &Entry::hash, Required)
      .Field("dependencies", &Entry::dependencies);
}

void Manifest::Describe(Description<Manifest>& d) { d.Field("bundles", &Manifest::bundles); }

std::string Manifest::Pack(const std::vector<Entry>& bundles) {
  ContentNode list = ContentNode::List("bundles");
  for (const Entry& bundle : bundles) {
    ContentNode dependencies = ContentNode::List("dependencies");
    for (const std::string& name : bundle.dependencies) dependencies.children.push_back(ContentNode::Scalar("", name));
    list.children.push_back(ContentNode::Map(
        "", {ContentNode::Scalar("name", bundle.name), ContentNode::Scalar("hash", bundle.hash.Text()), dependencies}));
  }
  ContentNode asset = ContentNode::Map("", {list});
  asset.tag = ClassOf<Manifest>().name;
  return BundleFile::Pack(FileName, {}, {{AssetName, asset.ToJson()}});
}

void Manifest::Loaded() {
  for (std::size_t i = 0; i < bundles.size(); ++i) places.emplace(bundles[i].name, i);
}

const Manifest::Entry* Manifest::Find(std::string_view name) const {
  const auto found = places.find(name);
  return found == places.end() ? nullptr : &bundles.at(found->second);
}

std::vector<std::string> Manifest::AllDependencies(std::string_view name) const {
  std::vector<std::string> all;
  // The views point into the entries' own strings, as those in `all` may move when it grows.
  std::set<std::string_view> seen;
  const auto addThoseOf = [&](const Entry* entry) {
    if (!entry) return;
    for (const std::string& dependency : entry->dependencies) {
      if (seen.insert(dependency).second) all.push_back(dependency);
    }
    // The entry's own list counts too, so that a long one made of repeats is caught.
    if (std::max(all.size(), entry->dependencies.size()) > MostDependencies) {
      throw ContentError("\"{}\" depends on more than {} bundles.", name, MostDependencies);
    }
  };
  addThoseOf(Find(name));
  // `all` is also the queue and grows in the loop, hence the index. If A names B and C, and B
  // names C and D, the result for A is B, C, D. `seen` ends cycles, and a dependency that the
  // manifest lacks is listed but adds nothing.
  for (std::size_t i = 0; i < all.size(); ++i) addThoseOf(Find(all[i]));
  return all;
}

}  // namespace Pelzo
