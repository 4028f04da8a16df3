#include "host/network/downloads/TextureDownloadHandler.h"

#include <fmt/format.h>

#include "runtime/drawing/Texture.h"

namespace Pelzo {

bool TextureDownloadHandler::Finish() {
  std::optional<Bitmap> pixels = Bitmap::Decode(std::as_bytes(std::span(Body())), LongestSide);
  if (!pixels) {
    throw std::runtime_error(fmt::format("Expected a PNG or JPEG picture of at most {} pixels a side.", LongestSide));
  }
  texture = std::make_shared<Texture>(std::move(*pixels));
  return true;
}

}  // namespace Pelzo
