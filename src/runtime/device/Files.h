#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

namespace Pelzo {

struct WriteOptions {
  /// No other user may read the file or look into its folder.
  bool ownerOnly = false;
  /// Waits until the bytes are on the disk, which can take longer than a frame. A cache can do without.
  bool durable = true;
};

/// Replaces a file whole or not at all, and makes its folder if need be. A failure leaves nothing behind.
[[nodiscard]] std::error_code WriteFileAtomically(const std::filesystem::path& file, std::string_view bytes,
                                                  WriteOptions options = {});

/// The whole file, or none when it cannot be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

}  // namespace Pelzo
