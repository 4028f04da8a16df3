#pragma once

#include <filesystem>

namespace Pelzo {

/// Keeps a folder for one running program. The system lets go of it however that program ends.
class FolderLock {
 public:
  /// Makes the folder if need be. Throws when another program has it.
  explicit FolderLock(const std::filesystem::path& folder);
  FolderLock(const FolderLock&) = delete;
  ~FolderLock();

 private:
  int descriptor;
};

}  // namespace Pelzo
