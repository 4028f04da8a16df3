// The content build: turns each folder of content/ into a bundle, or tells every mistake in them.

#include <iostream>

#include "app/Client.h"
#include "runtime/authoring/ContentBuild.h"
#include "runtime/content/Bundles.h"
#include "tools/content/TitleNames.h"

namespace Pelzo {
namespace {

/// What players get with the program. The server sends them all the rest.
ContentFiles ShippedOf(const ContentFiles& files, const std::filesystem::path& folder) {
  Bundles::Instance().LoadFrom(folder, ShippedBundle);
  ContentFiles shipped;
  for (const auto& bundle : Bundles::Instance().All()) shipped.insert(*files.find(bundle->Name()));
  return shipped;
}

}  // namespace
}  // namespace Pelzo

int main(int count, char** arguments) try {
  if (count != 5) {
    throw std::invalid_argument("Usage: content_tool <sources> <output folder> <shipped folder> <data folder>\n");
  }
  const Pelzo::Application application({.dataFolder = arguments[4], .stepped = true});

  Pelzo::Sources sources;
  sources.AddFolders(arguments[1]);
  CheckTitleNames(sources);
  const Pelzo::ContentFiles files = Pelzo::BuildContent(std::move(sources));
  Pelzo::WriteContent(files, arguments[2]);
  Pelzo::WriteContent(Pelzo::ShippedOf(files, arguments[2]), arguments[3]);
} catch (const std::exception& error) {
  std::cerr << error.what() << std::endl;
  return 1;
}
