#include "runtime/device/FolderLock.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>

namespace Pelzo {

FolderLock::FolderLock(const std::filesystem::path& folder) {
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  descriptor = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  // Where no lock can be had, as on a full disk, the game is still to be played.
  if (flock(descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
  close(descriptor);
  throw std::runtime_error(
      fmt::format("The game is already running with the player's data in {}. Close it before you start it again.",
                  folder.string()));
}

FolderLock::~FolderLock() {
  if (descriptor >= 0) close(descriptor);
}

}  // namespace Pelzo
