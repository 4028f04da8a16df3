#pragma once

#include <cstddef>
#include <optional>
#include <span>

namespace Pelzo {

/// What the start of a PNG or JPEG file says. A few bytes can claim a picture of gigabytes, so this is read first.
struct PictureHeader {
  /// None for any other file, and for a picture that is empty or has a side longer than `longestSide`.
  static std::optional<PictureHeader> Read(std::span<const std::byte> file, int longestSide);

  bool isPng;
  int width;
  int height;
};

}  // namespace Pelzo
