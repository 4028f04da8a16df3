#pragma once

#include "runtime/base/Maths.h"
#include "runtime/base/Tracked.h"
#include "runtime/describe/Asset.h"
#include "runtime/drawing/Bitmap.h"

namespace Pelzo {

/// Pixels that geometry is drawn with. It needs no window: the one that first draws it takes a copy.
/// Texture coordinates run from (0, 0) at its lower left corner to (1, 1) at its upper right.
class Texture : public Tracked {
 public:
  /// What every graphics chip that we run on can hold.
  static constexpr int LongestSide = 4096;

  /// A run of rows, counted from the top.
  struct Rows {
    int first = 0, count = 0;
  };

  explicit Texture(Bitmap pixels);
  /// Reads only the file's size now, and leaves its pixels to the window. Throws when it is no picture, or too large.
  explicit Texture(Blob file);
  /// Decodes a PNG or JPEG file from outside, such as a download. A damaged or oversized one gives null.
  static std::shared_ptr<Texture> Decode(std::span<const std::byte> file);

  Vec2 Size() const { return size; }
  /// The texture coordinates of a block of pixels whose row counts from the top.
  Rect UvOf(int column, int row, int width, int height) const;
  /// Overwrites a block of pixels whose row counts from the top, as an atlas does. It may be called while drawing.
  void Write(int column, int row, const Bitmap& block);

  /// For the window: the file, while that stands for it; a copy of some rows; those written since it last asked.
  const Blob& File() const { return file; }
  Bitmap Read(Rows rows) const;
  bool HasWrittenRows() const { return written.count > 0; }
  Rows TakeWrittenRows() const;

 private:
  Bitmap DecodeFile() const;

  Blob file;
  /// Empty while the file stands for it, so that a picture is not held in memory twice.
  Bitmap pixels;
  glm::ivec2 size;
  mutable Rows written;
};

}  // namespace Pelzo
