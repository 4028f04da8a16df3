#pragma once

#include <functional>
#include <glm/vec2.hpp>
#include <string>

#include "runtime/drawing/Texture.h"

namespace Pelzo {

/// The pixels of a picture in a seventh of their memory. A megabyte of them is back in a fifth of a millisecond, so a
/// frame can unpack what it draws.
class PackedPicture {
 public:
  explicit PackedPicture(const Bitmap& picture);

  glm::ivec2 Size() const { return size; }
  /// Gives the picture in strips, from the top. Each lies in `room`, which is best kept for the next picture: to fetch
  /// memory from the system takes longer than to unpack into it.
  void Unpack(std::vector<Pixel>& room, const std::function<void(Texture::Rows rows)>& take) const;

 private:
  glm::ivec2 size;
  std::vector<std::string> strips;
};

}  // namespace Pelzo
