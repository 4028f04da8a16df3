#pragma once

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <stdexcept>
#include <string_view>

namespace Pelzo {

/// Keeps a folder for one running program. The system lets go of it however that program ends.
class FolderLock {
 public:
  /// Makes the folder if need be. Throws a sentence for the player when another program has it. It ends with what else
  /// they can do.
  explicit FolderLock(const std::filesystem::path& folder, std::string_view wayOut = "") {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    descriptor = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // Where no lock can be had, as on a full disk, the game is still to be played.
    if (flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(descriptor);
    throw std::runtime_error(
        fmt::format("The game is already running with the player's data in {}. Close it before you start it again{}.",
                    folder.string(), wayOut));
  }
  FolderLock(const FolderLock&) = delete;
  ~FolderLock() {
    if (descriptor >= 0) close(descriptor);
  }

 private:
  int descriptor;
};

}  // namespace Pelzo
