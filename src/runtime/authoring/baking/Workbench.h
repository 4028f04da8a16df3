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
  /// Starts the program directly, without a shell, waits, and gives what it has written. Throws a `ContentError` with
  /// that when it fails. Its environment has the settings too, as in "NAME=value".
  std::string Run(std::vector<std::string> command, std::vector<std::string> settings = {}) const;

 private:
  std::filesystem::path folder;
};

}  // namespace Pelzo
