#pragma once

#include <filesystem>

namespace Pelzo::Plays {

/// A sandbox on this machine, known by its state folder. Its player's data lies there too, so that a session never
/// meets a server that does not know it.
struct LocalSandbox {
  std::filesystem::path PlayerFolder() const { return stateFolder / "player"; }
  /// Points the running application's settings at it, on whichever ports it listens.
  void Use() const;

  std::filesystem::path stateFolder;
};

}  // namespace Pelzo::Plays
