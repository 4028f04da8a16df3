#include "tests/support/TestContent.h"

#include "runtime/authoring/Files.h"
#include "runtime/content/Bundle.h"
#include "runtime/content/Manifest.h"

namespace Pelzo {
namespace {

/// Test programs lie in its folder "bin".
std::filesystem::path BuildFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
}

std::vector<Manifest::Entry> ListedIn(std::string_view manifestFile) {
  return Bundle(BundleFile::FromBytes(manifestFile)).Load<Manifest>(Manifest::AssetName)->bundles;
}

}  // namespace

std::filesystem::path BuiltContentFolder() { return BuildFolder() / "content"; }

ContentFiles CompileBundles(const BundleTexts& texts, BuiltContent* built) {
  Sources sources(built);
  for (const auto& [bundle, yaml] : texts) sources.AddText(bundle, yaml, bundle + ".yaml");
  return BuildContent(std::move(sources));
}

Digest WriteBundles(const std::filesystem::path& folder, const BundleTexts& texts) {
  const ContentFiles files = CompileBundles(texts);
  WriteContent(files, folder);
  return Digest::Of(files.at(Manifest::FileName));
}

void WriteBundlesBesideBuilt(const std::filesystem::path& folder, const BundleTexts& texts) {
  ContentFiles files = CompileBundles(texts);
  auto listed = ListedIn(files.at(Manifest::FileName));
  for (const Manifest::Entry& built : ListedIn(MustRead(BuiltContentFolder() / Manifest::FileName))) {
    if (files.emplace(built.name, MustRead(BuiltContentFolder() / built.name)).second) listed.push_back(built);
  }
  files[Manifest::FileName] = Manifest::Pack(listed);
  WriteContent(files, folder);
}

}  // namespace Pelzo
