#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Pelzo {

/// A folder of its own for running one outside tool, gone with this object.
class Workbench {
 public:
  Workbench();
  ~Workbench();
  Workbench(const Workbench&) = delete;

  std::string PathOf(const std::string& file) const { return folder / file; }
  /// Starts the program directly, without a shell, and waits. Throws a `ContentError` with its words when it fails.
  void Run(std::vector<std::string> command) const;

 private:
  std::filesystem::path folder;
};

}  // namespace Pelzo
