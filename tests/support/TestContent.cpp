#include "tests/support/TestContent.h"

#include "runtime/content/Manifest.h"

namespace Pelzo {
namespace {

/// Test programs lie in its folder "bin".
std::filesystem::path BuildFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
}

}  // namespace

std::filesystem::path BuiltContentFolder() { return BuildFolder() / "content"; }

ContentFiles CompileBundles(const BundleTexts& texts, BuiltContent* built) {
  Sources sources(built);
  for (const auto& [bundle, yaml] : texts) sources.AddText(bundle, yaml, bundle + ".yaml");
  return BuildContent(std::move(sources), BuildFolder() / "baked");
}

Digest WriteBundles(const std::filesystem::path& folder, const BundleTexts& texts) {
  const ContentFiles files = CompileBundles(texts);
  WriteContent(files, folder);
  return Digest::Of(files.at(Manifest::FileName));
}

}  // namespace Pelzo
