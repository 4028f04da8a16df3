/*
 * Gathers the assets of a build by bundle and finds out which asset a written name means. Folders
 * give texts, which are parsed, unrolled and added asset by asset; mistakes in them are noted, so
 * that one build can tell many, while a file that cannot be read throws. Names are looked up in
 * the sources before any built content, and one that leads nowhere throws, with a hint where a
 * similar name is known.
 */
#include "runtime/authoring/Sources.h"

#include <fmt/ranges.h>

#include <ranges>

#include "runtime/authoring/Files.h"
#include "runtime/authoring/Repeats.h"
#include "runtime/authoring/Yaml.h"
#include "runtime/base/Text.h"
#include "runtime/content/Manifest.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;
using Form = ContentNode::Form;

template <class Map>
std::vector<std::string> KeysOf(const Map& map) {
  const auto keys = map | std::views::keys;
  return {keys.begin(), keys.end()};
}

bool IsShared(std::string_view bundle) { return Contains(bundle, "shared"); }

}  // namespace

void Sources::AddFolders(const fs::path& root) {
  for (const auto& entry : fs::directory_iterator(root)) {
    if (entry.is_directory()) AddFolder(entry);
    if (entry.path().extension() == ".yaml") mistakes.Add({"", entry, 1}, "", "Move this file into a bundle's folder.");
  }
}

void Sources::AddFolder(const fs::path& folder) {
  const std::string bundle = folder.filename();
  if (bundle == Manifest::FileName || bundle.find('.') != bundle.npos) {
    return mistakes.Add({bundle, folder}, "", "A bundle's name has no dot and is not that of the manifest.");
  }
  // Taking the reference also creates the bundle, so a folder without content files still counts
  // as an empty one. The calls below add to this same map.
  const Assets& assets = bundles[bundle];
  // The set sorts the paths, as directories are listed in no fixed order. Which of two assets of
  // one name is kept would otherwise differ between machines.
  const std::set<fs::path> files(fs::recursive_directory_iterator(folder), {});
  for (const fs::path& file : files) {
    if (file.extension() == ".yaml") AddText(bundle, MustRead(file), file);
    if (file.extension() == ".yml")
      mistakes.Add({bundle, file, 1}, "", "Content files end in \".yaml\". Rename this one.");
  }
  // Taken before any picture is added: an asset written in YAML goes before an SVG file of its
  // name, while two SVG files of one name in different subfolders still clash and are noted.
  const std::vector<std::string> declared = KeysOf(assets);
  for (const fs::path& file : files) {
    if (file.extension() != ".svg" || std::ranges::binary_search(declared, file.stem().string())) continue;
    // For logo.svg the text is 'logo': !Sprite { picture: { svg: 'logo.svg' } }, as doubled braces
    // print single ones. Going through AddText gives it the same checks as written content.
    AddText(bundle, fmt::format("'{0}': !Sprite {{ picture: {{ svg: '{0}.svg' }} }}", file.stem().string()), file);
  }
}

void Sources::AddText(const std::string& bundle, const std::string& yaml, const fs::path& file) {
  // The bundle is known from here on even if its text is empty or wrong, so names that lead to it
  // are not told that there is no such bundle.
  bundles.try_emplace(bundle);
  ContentNode top = ParseYaml(yaml, {bundle, file}, mistakes);
  if (top.form != Form::Map && top.form != Form::Empty) {
    return mistakes.Add(*top.origin, "", "Expected a map from asset names to assets.");
  }
  // Must come before the assets are added, so that the names of the copies are checked as well.
  UnrollRepeats(top, mistakes);
  for (ContentNode& asset : top.children) AddAsset(bundle, std::move(asset));
}

void Sources::AddAsset(const std::string& bundle, ContentNode asset) {
  const std::string name = asset.key;
  const Origin origin = *asset.origin;
  // "/" divides bundle from asset in a qualified name, and "#" starts the entry of a baked blob,
  // so either would make a name ambiguous.
  if (name.find_first_of("/#") != name.npos)
    return mistakes.Add(origin, name, "An asset's name has no \"/\" or \"#\".");
  // The first asset of a name stays, and a later one is only reported. Name and origin were copied
  // above because the asset is moved here.
  const auto [kept, isNew] = bundles[bundle].try_emplace(name, std::move(asset));
  if (isNew) return;
  const Origin& first = *kept->second.origin;
  mistakes.Add(origin, name, fmt::format("This name is taken by {}:{}.", first.file.string(), first.line));
}

QualifiedName Sources::Resolve(std::string_view written, const std::string& fromBundle) const {
  const auto asset = QualifiedName::Parse(written);
  if (asset.bundle.empty()) return ResolveBare(asset.name, fromBundle);
  if (bundles.contains(asset.bundle) && bundles.at(asset.bundle).contains(asset.name)) return asset;
  // A bundle that has sources is judged by them alone, even if a built one of the same name has
  // the asset.
  const std::vector<std::string> names = AssetNames(asset.bundle);
  if (std::ranges::binary_search(names, asset.name)) return asset;
  throw ContentError("The bundle \"{}\" has no asset \"{}\".{}", asset.bundle, asset.name,
                     DidYouMean(asset.name, names));
}

// Goes from near to far: the bundle that the name is written in, then the shared source bundles,
// then built content. The first step that has the asset settles it, so an own asset hides a shared
// one of its name without an error. Several holders on one step throw.
QualifiedName Sources::ResolveBare(const std::string& name, const std::string& fromBundle) const {
  if (bundles.contains(fromBundle) && bundles.at(fromBundle).contains(name)) return {fromBundle, name};
  std::vector<std::string> holders;
  for (const auto& [bundle, assets] : bundles) {
    if (IsShared(bundle) && assets.contains(name)) holders.push_back(bundle);
  }
  if (holders.empty() && built) holders = built->BundlesWith(name);
  if (holders.size() == 1) return {holders.front(), name};
  if (!holders.empty()) {
    throw ContentError("\"{}\" is in {}. Write which, as in \"{}/{}\".", name, fmt::join(holders, " and "), holders[0],
                       name);
  }
  throw ContentError("Neither this bundle nor a shared one has an asset \"{}\".{}", name, HintFor(name, fromBundle));
}

std::string Sources::HintFor(const std::string& name, const std::string& fromBundle) const {
  std::vector<std::string> names = built ? built->AssetNames() : std::vector<std::string>();
  for (const auto& [bundle, assets] : bundles) {
    // The very name in another bundle is a better hint than similar ones, so it ends the search at
    // once.
    if (assets.contains(name)) return fmt::format(" To take that of another, write it as in \"{}/{}\".", bundle, name);
    // Similar names are offered only from source bundles where a bare name would be found.
    if (bundle == fromBundle || IsShared(bundle)) std::ranges::copy(assets | std::views::keys, back_inserter(names));
  }
  return DidYouMean(name, names);
}

std::vector<std::string> Sources::AssetNames(const std::string& bundle) const {
  if (bundles.contains(bundle)) return KeysOf(bundles.at(bundle));
  if (built && built->Has(bundle)) return Built(bundle).AssetNames();
  throw ContentError("There is no bundle \"{}\".{}", bundle, DidYouMean(bundle, KeysOf(bundles)));
}

Bundle& Sources::Built(const std::string& bundle) const {
  if (!built) throw ContentError("There is no built bundle \"{}\".", bundle);
  return built->Load(bundle);
}

// The pointers lead into the bundles and hold only while those assets stay there.
std::vector<const ContentNode*> Sources::AllAssets() const {
  std::vector<const ContentNode*> all;
  for (const auto& [bundle, assets] : bundles) {
    for (const auto& [name, asset] : assets) all.push_back(&asset);
  }
  return all;
}

ContentNode* Sources::Find(const QualifiedName& asset) {
  const auto bundle = bundles.find(asset.bundle);
  if (bundle == bundles.end()) return nullptr;
  // Null above means that the bundle has no sources, and the caller may turn to a built one. Here
  // the bundle is being built anew, so an asset that only its old file has must not be taken from
  // there.
  if (!bundle->second.contains(asset.name)) throw ContentError("\"{}\" is being replaced.", asset.Text());
  return &bundle->second.at(asset.name);
}

}  // namespace Pelzo
