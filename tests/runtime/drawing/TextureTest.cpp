/*
 * Encodes small bitmaps as PNG or JPEG in a scratch file and checks what Texture makes of the
 * bytes. The helpers return the bytes as a string, which a test either decodes at once or wraps in
 * a Blob for decoding on demand.
 */
#include "runtime/drawing/Texture.h"

#include <SDL_image.h>

#include <fstream>

#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class Textures : public Stage {
 protected:
  std::string Png(const Bitmap& bitmap) {
    bitmap.SavePng(file);
    return ReadFile();
  }

  std::string Jpeg(const Bitmap& bitmap) {
    bitmap.SavePng(file);
    SDL_Surface* surface = IMG_Load(file.c_str());
    IMG_SaveJPG(surface, file.c_str(), 100);
    SDL_FreeSurface(surface);
    return ReadFile();
  }

  std::string ReadFile() {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator(stream), {}};
  }

  // The span only views the string, so the string must outlive it; a temporary lasts until the
  // full expression ends.
  static std::span<const std::byte> Bytes(const std::string& text) { return std::as_bytes(std::span(text)); }

  const std::filesystem::path file = scratch / "picture";
};

TEST_F(Textures, DecodesDownloadedPngAndJpeg) {
  Bitmap original(5, 3, {200, 40, 40, 255});
  const auto jpeg = Texture::Decode(Bytes(Jpeg(original)));
  ASSERT_TRUE(jpeg);
  EXPECT_EQ(jpeg->Size(), Vec2(5, 3));
  EXPECT_THAT(jpeg->Read({2, 1}).At(4, 0), LooksLike("#C82828"));

  original.At(4, 0) = {1, 2, 3, 4};
  EXPECT_EQ(Texture::Decode(Bytes(Png(original)))->Read({0, 3}).pixels, original.pixels);
}

TEST_F(Textures, RefusesDownloadsThatAreDamagedOversizedOrOfAnotherKind) {
  // A PNG has 33 bytes of signature and header, so the cut at 20 falls inside the header and the
  // one at 40 just after it.
  const std::string refused[] = {"",
                                 "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4'/>",
                                 Png(Bitmap(4, 4)).substr(0, 20),
                                 Png(Bitmap(4, 4)).substr(0, 40),
                                 Jpeg(Bitmap(4, 4)).substr(0, 30),
                                 Png(Bitmap(Texture::LongestSide + 1, 1)),
                                 Jpeg(Bitmap(1, Texture::LongestSide + 1))};
  for (const std::string& download : refused) EXPECT_FALSE(Texture::Decode(Bytes(download))) << download.size();
}

TEST_F(Textures, BundledPictureIsDecodedOnlyWhenItsPixelsAreNeeded) {
  std::string damaged = Png(Bitmap(6, 2));
  // The byte after the chunk's name is the first of the compressed pixels. The header stays
  // intact, so Size() still works and the error waits for Read().
  damaged[damaged.find("IDAT") + 4] ^= 1;
  const Texture texture(Blob{Bytes(damaged)});
  EXPECT_EQ(texture.Size(), Vec2(6, 2));
  EXPECT_TRUE(errors.empty());
  EXPECT_TRUE(texture.Read({0, 2}).IsBlank());
  EXPECT_TRUE(TookError("damaged"));
}

}  // namespace
}  // namespace Pelzo
