#pragma once

#include <filesystem>
#include <map>
#include <tuple>

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// Where a node was written. It stays with the node when another bundle builds on its template.
struct Origin {
  std::string bundle;
  std::filesystem::path file;
  int line = 1;
  /// For a path from "/": where the root of the template that wrote it stands in the tree that it was built into.
  std::string rootPath;
};

/// All that is wrong with the content, gathered over a whole build.
class Mistakes {
 public:
  /// A mistake in a template is told once, however many others build on it.
  void Add(const Origin& origin, const std::string& place, const std::string& message);
  /// For a template that cannot be had. What builds on it seems wrong too, so from here on only such are gathered.
  void AddMissingTemplate(const Origin& origin, const std::string& place, const std::string& message);

  bool Any() const { return !places.empty(); }
  /// One line for each, by file and line: "content/lobby/Notice.yaml:12: Notice/Title: Label.size: Expected a number".
  std::string Text() const;

 private:
  void Keep(const Origin& origin, const std::string& place, const std::string& message);

  std::map<std::tuple<std::string, int, std::string>, std::string> places;
  bool isTemplateMissing = false;
};

}  // namespace Pelzo
