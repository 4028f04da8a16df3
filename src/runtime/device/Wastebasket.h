#pragma once

#include <filesystem>
#include <future>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Deletes files without holding up a frame. The disk needs milliseconds to free a large file but hardly any time to
/// move it, so the file is moved here, and another thread empties the basket.
class Wastebasket : public Tracked, public Singleton<Wastebasket> {
 public:
  Wastebasket();
  /// Waits until the basket is empty.
  ~Wastebasket() override;

  /// The file or folder is gone from its place when this returns, unless the disk refuses.
  void Discard(const std::filesystem::path& path);

 private:
  void ArrivalsHandler();

  const std::filesystem::path folder;
  bool filled = false;
  std::future<void> emptying;
};

}  // namespace Pelzo
