#pragma once

#include <future>

#include "host/network/downloads/DownloadHandler.h"
#include "runtime/drawing/Texture.h"

namespace Pelzo {

/// Decodes the body as a picture. Pictures come from anywhere, so their bytes and their sides are bounded.
class TextureDownloadHandler : public BasicDownloadHandler {
 public:
  static constexpr int LongestSide = 1024;

  std::size_t SizeLimit() const override { return 4 << 20; }
  bool Finish() override;

  /// Null until the download is complete.
  const std::shared_ptr<Texture>& GetTexture() const { return texture; }

 private:
  std::future<std::optional<Bitmap>> decoding;
  std::shared_ptr<Texture> texture;
};

}  // namespace Pelzo
