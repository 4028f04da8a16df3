#include "runtime/drawing/Bitmap.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>

#include "runtime/base/Owned.h"
#include "runtime/drawing/PictureHeader.h"

namespace Pelzo {
namespace {

using Surface = Owned<SDL_Surface, SDL_FreeSurface>;

/// A surface that works on the bitmap's own pixels.
Surface Wrap(const Bitmap& bitmap) {
  return Surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(bitmap.pixels.data()), bitmap.width,
                                                    bitmap.height, 32, bitmap.width * sizeof(Pixel),
                                                    SDL_PIXELFORMAT_RGBA32));
}

}  // namespace

Pixel ToPixel(PixelMix mix) {
  if (mix.a <= 0) return {};
  const auto byte = [](float value) { return static_cast<std::uint8_t>(std::min(value + 0.5f, 255.f)); };
  return {byte(mix.r / mix.a), byte(mix.g / mix.a), byte(mix.b / mix.a), byte(mix.a)};
}

std::optional<Bitmap> Bitmap::Decode(std::span<const std::byte> file, int longestSide) {
  const auto header = PictureHeader::Read(file, longestSide);
  if (!header) return std::nullopt;
  SDL_RWops* source = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
  const Surface decoded(IMG_LoadTyped_RW(source, /*freesrc=*/1, header->isPng ? "PNG" : "JPG"));
  if (!decoded) return std::nullopt;

  Bitmap bitmap(header->width, header->height);
  SDL_SetSurfaceBlendMode(decoded.get(), SDL_BLENDMODE_NONE);
  if (SDL_BlitSurface(decoded.get(), nullptr, Wrap(bitmap).get(), nullptr) != 0) return std::nullopt;
  return bitmap;
}

void Bitmap::SavePng(const std::filesystem::path& file) const {
  if (IMG_SavePNG(Wrap(*this).get(), file.c_str()) != 0) {
    throw std::runtime_error(fmt::format("The picture could not be saved as {}: {}", file.string(), SDL_GetError()));
  }
}

void Bitmap::Premultiply() {
  for (Pixel& pixel : pixels) {
    const auto scaled = [alpha = pixel.a](int channel) { return std::uint8_t((channel * alpha + 127) / 255); };
    if (pixel.a < 255)
      pixel = pixel.a == 0 ? Pixel{} : Pixel{scaled(pixel.r), scaled(pixel.g), scaled(pixel.b), pixel.a};
  }
}

PixelMix Bitmap::MeanOf(glm::ivec2 from, glm::ivec2 to) const {
  int r = 0, g = 0, b = 0, a = 0;
  for (int y = from.y; y < to.y; ++y) {
    for (int x = from.x; x < to.x; ++x) {
      const Pixel& pixel = At(x, y);
      r += pixel.r * pixel.a, g += pixel.g * pixel.a, b += pixel.b * pixel.a, a += pixel.a;
    }
  }
  return PixelMix(r, g, b, a) / float((to.x - from.x) * (to.y - from.y));
}

Bitmap Bitmap::ShrunkTo(int newWidth, int newHeight) const {
  const glm::ivec2 size(width, height), newSize(newWidth, newHeight);
  Bitmap shrunk(newWidth, newHeight);
  for (glm::ivec2 place(0); place.y < newHeight; ++place.y) {
    for (place.x = 0; place.x < newWidth; ++place.x) {
      const glm::ivec2 end = ((place + 1) * size + newSize - 1) / newSize;
      shrunk.At(place.x, place.y) = ToPixel(MeanOf(place * size / newSize, end));
    }
  }
  return shrunk;
}

bool Bitmap::IsBlank() const { return std::ranges::adjacent_find(pixels, std::not_equal_to()) == pixels.end(); }

}  // namespace Pelzo
