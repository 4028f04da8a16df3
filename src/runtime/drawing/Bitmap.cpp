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

bool Bitmap::IsBlank() const { return std::ranges::adjacent_find(pixels, std::not_equal_to()) == pixels.end(); }

}  // namespace Pelzo
