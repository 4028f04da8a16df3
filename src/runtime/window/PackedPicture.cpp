#include "runtime/window/PackedPicture.h"

#include <lz4.h>

#include <algorithm>

namespace Pelzo {
namespace {

/// So much stays in the processor's cache between its unpacking and its use.
constexpr int PixelsInAStrip = 1 << 16;

int RowsInAStrip(int width) { return std::max(1, PixelsInAStrip / width); }

}  // namespace

PackedPicture::PackedPicture(const Bitmap& picture) : size(picture.width, picture.height) {
  for (int row = 0; row < size.y; row += RowsInAStrip(size.x)) {
    const int bytes = std::min(RowsInAStrip(size.x), size.y - row) * size.x * sizeof(Pixel);
    std::string packed(LZ4_compressBound(bytes), '\0');
    packed.resize(
        LZ4_compress_default(reinterpret_cast<const char*>(&picture.At(0, row)), packed.data(), bytes, packed.size()));
    packed.shrink_to_fit();
    strips.push_back(std::move(packed));
  }
}

void PackedPicture::Unpack(std::vector<Pixel>& room, const std::function<void(Texture::Rows rows)>& take) const {
  room.resize(PixelsInAStrip);
  Texture::Rows rows;
  for (const std::string& packed : strips) {
    rows.count = std::min(RowsInAStrip(size.x), size.y - rows.first);
    LZ4_decompress_safe(packed.data(), reinterpret_cast<char*>(room.data()), packed.size(),
                        room.size() * sizeof(Pixel));
    take(rows);
    rows.first += rows.count;
  }
}

}  // namespace Pelzo
