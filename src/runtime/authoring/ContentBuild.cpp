/*
 * Turns sources into the files of a content build and writes them to a folder. Trees are expanded,
 * recipes baked ahead and all bundles linked before circles are looked for, because linking is
 * what finds the dependencies. Mistakes gather in the sources meanwhile, and packing starts only
 * when there are none.
 */
#include "runtime/authoring/ContentBuild.h"

#include <fmt/ranges.h>

#include "runtime/authoring/BundleLinker.h"
#include "runtime/authoring/Files.h"
#include "runtime/authoring/TreeExpander.h"
#include "runtime/content/Manifest.h"

namespace Pelzo {
namespace {

/// Bundles in a circle would wait for one another to load for ever.
class CircleFinder {
 public:
  CircleFinder(const BundleLinker::All& linkers, Mistakes& mistakes) : linkers(linkers), mistakes(mistakes) {}

  // Walks depth first, with the trail holding the bundles from the start of the walk to this one.
  // With the trail a, b, c and a dependency of c on b, the message shows b > c > b. Bundles
  // without a linker are passed over.
  void Visit(const std::string& bundle) {
    if (!linkers.contains(bundle) || !visited.insert(bundle).second) return;
    trail.push_back(bundle);
    for (const auto& [dependency, origin] : linkers.at(bundle).dependencies) {
      if (const auto start = std::ranges::find(trail, dependency); start != trail.end()) {
        mistakes.Add(origin, "",
                     fmt::format("Bundles depend on one another in a circle: {} > {}. Move what they share to another.",
                                 fmt::join(start, trail.end(), " > "), dependency));
      }
      Visit(dependency);
    }
    trail.pop_back();
  }

 private:
  const BundleLinker::All& linkers;
  Mistakes& mistakes;
  std::set<std::string> visited;
  std::vector<std::string> trail;
};

}  // namespace

ContentFiles BuildContent(Sources sources, const std::filesystem::path& cacheFolder) {
  TreeExpander(sources).ExpandAll();

  Baker baker(cacheFolder);
  baker.BakeAhead(sources.AllAssets());
  BundleLinker::All linkers;
  // All linkers must be in the map before the first one links, since an asset may call for the
  // linker of any other source bundle.
  for (const auto& [name, assets] : sources.bundles) linkers.try_emplace(name, name, sources, baker, linkers);
  for (auto& [name, linker] : linkers) linker.LinkAll();
  CircleFinder circles(linkers, sources.mistakes);
  for (const auto& [name, linker] : linkers) circles.Visit(name);
  if (sources.mistakes.Any()) throw ContentError("{}", sources.mistakes.Text());

  ContentFiles files;
  std::vector<Manifest::Entry> listed;
  for (const auto& [name, linker] : linkers) {
    files[name] = linker.Pack();
    listed.push_back({name, Digest::Of(files[name]), linker.DependencyNames()});
  }
  files[Manifest::FileName] = Manifest::Pack(listed);
  return files;
}

void WriteContent(const ContentFiles& files, const std::filesystem::path& folder) {
  for (const auto& [name, bytes] : files) {
    // A file that cannot be read gives an empty optional, which differs from any bytes, so a
    // missing file is written too.
    if (ReadFile(folder / name) != bytes) MustWrite(folder / name, bytes);
  }
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.is_regular_file() && !files.contains(entry.path().filename())) remove(entry.path());
  }
}

}  // namespace Pelzo
