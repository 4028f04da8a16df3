#include "host/network/downloads/TextureDownloadHandler.h"

#include <fmt/format.h>

#include "runtime/core/Workers.h"

namespace Pelzo {
namespace {

std::optional<Bitmap> DecodePortrait(const std::string& file) {
  constexpr int Most = TextureDownloadHandler::ShorterSide;
  std::optional<Bitmap> picture = Bitmap::Decode(std::as_bytes(std::span(file)), TextureDownloadHandler::LongestSide);
  const int side = picture ? std::min(picture->width, picture->height) : 0;
  return side > Most ? picture->ShrunkTo(picture->width * Most / side, picture->height * Most / side) : picture;
}

}  // namespace

bool TextureDownloadHandler::Finish() {
  if (!decoding.valid()) decoding = Workers::Instance().Do([file = Body()] { return DecodePortrait(file); });
  if (!Workers::HasDone(decoding)) return false;
  std::optional<Bitmap> pixels = decoding.get();
  if (!pixels) {
    throw std::runtime_error(fmt::format("Expected a PNG or JPEG picture of at most {} pixels a side.", LongestSide));
  }
  texture = std::make_shared<Texture>(std::move(*pixels));
  return true;
}

}  // namespace Pelzo
