#include "runtime/window/PackedPicture.h"

#include <gtest/gtest.h>

namespace Pelzo {
namespace {

TEST(PackedPictures, ComeBackAsTheyWere) {
  std::vector<Pixel> room;
  for (const glm::ivec2 size : {glm::ivec2(1, 1), glm::ivec2(300, 700), glm::ivec2(4096, 33)}) {
    Bitmap picture(size.x, size.y);
    for (std::size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i].g = i / 7 * i;
    Bitmap unpacked(size.x, size.y);
    PackedPicture(picture).Unpack(
        room, [&](Texture::Rows rows) { std::copy_n(room.data(), rows.count * size.x, &unpacked.At(0, rows.first)); });
    EXPECT_EQ(unpacked.pixels, picture.pixels) << size.x;
  }
}

}  // namespace
}  // namespace Pelzo
