#pragma once

#include <functional>
#include <glm/vec2.hpp>
#include <string>

#include "runtime/drawing/Bitmap.h"

namespace Pelzo {

/// The pixels of a picture in a seventh of their memory. A megabyte of them is back in a fifth of a millisecond, so a
/// frame can unpack what it draws.
class PackedPicture {
 public:
  explicit PackedPicture(const Bitmap& picture);

  glm::ivec2 Size() const { return size; }
  /// Gives the picture in strips, from the top.
  void Unpack(const std::function<void(int firstRow, const Bitmap& strip)>& take) const;

 private:
  glm::ivec2 size;
  std::vector<std::string> strips;
};

}  // namespace Pelzo
