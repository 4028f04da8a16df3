/*
 * Holds a picture as its encoded file or as decoded pixels, and notes which rows were written. A
 * file is at first read only for its size. `Read` decodes it into a temporary, while the first
 * `Write` that has pixels decodes it for good and drops the file.
 */
#include "runtime/drawing/Texture.h"

#include <utility>

#include "runtime/base/Log.h"
#include "runtime/drawing/PictureHeader.h"

namespace Pelzo {

// `size` reads the member `pixels`, so `pixels` must stay declared before it.
Texture::Texture(Bitmap bitmap) : pixels(std::move(bitmap)), size(pixels.width, pixels.height) {}

Texture::Texture(Blob blob) : file(std::move(blob)) {
  const auto header = PictureHeader::Read(file.bytes, LongestSide);
  if (!header) {
    throw std::runtime_error(fmt::format("Expected a PNG or JPEG picture of at most {0} by {0} pixels.", LongestSide));
  }
  size = {header->width, header->height};
}

std::shared_ptr<Texture> Texture::Decode(std::span<const std::byte> file) {
  auto bitmap = Bitmap::Decode(file, LongestSide);
  return bitmap ? std::make_shared<Texture>(std::move(*bitmap)) : nullptr;
}

Rect Texture::UvOf(int column, int row, int width, int height) const {
  // Rows count from the top but coordinates from the bottom: in a texture 100 high, a block 20
  // high at row 10 starts at 70.
  const Vec2 lowerLeft(column, size.y - row - height);
  return Rect::Between(lowerLeft / Size(), (lowerLeft + Vec2(width, height)) / Size());
}

void Texture::Write(int column, int row, const Bitmap& block) {
  if (column < 0 || row < 0 || column + block.width > size.x || row + block.height > size.y) {
    throw std::out_of_range(fmt::format("A block of {} by {} pixels at ({}, {}) does not fit a texture of {} by {}.",
                                        block.width, block.height, column, row, size.x, size.y));
  }
  if (block.pixels.empty()) return;
  if (pixels.pixels.empty()) pixels = DecodeFile();
  // The pixels are about to differ from the file, so `File` must no longer offer it.
  file = {};
  for (int line = 0; line < block.height; ++line) {
    std::copy_n(&block.At(0, line), block.width, &pixels.At(column, row + line));
  }
  // One run covers all writes, gaps included: rows 10 to 14 and then 40 to 44 become 10 to 44. An
  // empty run's first row must not count, or the run would begin at 0.
  const int first = written.count > 0 ? std::min(written.first, row) : row;
  written = {first, std::max(written.first + written.count, row + block.height) - first};
}

Bitmap Texture::Read(Rows rows) const {
  const Bitmap decoded = pixels.pixels.empty() ? DecodeFile() : Bitmap();
  const Bitmap& source = pixels.pixels.empty() ? decoded : pixels;
  Bitmap copy(size.x, rows.count);
  std::copy_n(source.pixels.begin() + rows.first * size.x, copy.pixels.size(), copy.pixels.begin());
  return copy;
}

Texture::Rows Texture::TakeWrittenRows() const { return std::exchange(written, {}); }

Bitmap Texture::DecodeFile() const {
  if (auto decoded = Bitmap::Decode(file.bytes, LongestSide)) return std::move(*decoded);
  Log::Error("A picture of {} by {} pixels is damaged and stays unseen.", size.x, size.y);
  // The blank bitmap has the size from the header, so rows can still be copied from it.
  return Bitmap(size.x, size.y);
}

}  // namespace Pelzo
