#include "host/network/downloads/TextureDownloadHandler.h"

#include <fmt/format.h>

#include "runtime/core/Workers.h"

namespace Pelzo {

bool TextureDownloadHandler::Finish() {
  if (!decoding.valid()) {
    decoding =
        Workers::Instance().Do([file = Body()] { return Bitmap::Decode(std::as_bytes(std::span(file)), LongestSide); });
  }
  if (!Workers::HasDone(decoding)) return false;
  std::optional<Bitmap> pixels = decoding.get();
  if (!pixels) {
    throw std::runtime_error(fmt::format("Expected a PNG or JPEG picture of at most {} pixels a side.", LongestSide));
  }
  texture = std::make_shared<Texture>(std::move(*pixels));
  return true;
}

}  // namespace Pelzo
