#pragma once

#include <filesystem>
#include <string>

namespace Pelzo::Sandbox {

/// What a client needs to reach a server. The server leaves it in its state folder, so that it can take any free ports.
struct Whereabouts {
  /// Throws when no server has run there.
  static Whereabouts ReadFrom(const std::filesystem::path& stateFolder);
  void WriteTo(const std::filesystem::path& stateFolder) const;

  std::string gameAddress;
  std::string httpUrl;
  std::filesystem::path certificateFile;
};

}  // namespace Pelzo::Sandbox
