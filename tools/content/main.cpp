// The content build: turns each folder of content/ into a bundle, or tells every mistake in them.

#include <iostream>

#include "runtime/authoring/ContentBuild.h"

int main(int count, char** arguments) try {
  if (count != 4) throw std::invalid_argument("Usage: content_tool <sources> <output folder> <data folder>\n");
  const Pelzo::Application application({.dataFolder = arguments[3], .stepped = true});

  Pelzo::Sources sources;
  sources.AddFolders(arguments[1]);
  Pelzo::WriteContent(Pelzo::BuildContent(std::move(sources)), arguments[2]);
} catch (const std::exception& error) {
  std::cerr << error.what() << std::endl;
  return 1;
}
