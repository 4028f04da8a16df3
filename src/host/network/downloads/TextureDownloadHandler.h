#pragma once

#include <future>

#include "host/network/downloads/DownloadHandler.h"
#include "runtime/drawing/Texture.h"

namespace Pelzo {

/// Decodes the body as a player's picture. Pictures come from anywhere, so their bytes and their sides are bounded.
class TextureDownloadHandler : public BasicDownloadHandler {
 public:
  static constexpr int LongestSide = 1024;
  /// A larger picture is shrunk to this, which is sharp on the finest screens, as a list may show hundreds of players.
  static constexpr int ShorterSide = 256;

  std::size_t SizeLimit() const override { return 4 << 20; }
  bool Finish() override;

  /// Null until the download is complete.
  const std::shared_ptr<Texture>& GetTexture() const { return texture; }

 private:
  std::future<std::optional<Bitmap>> decoding;
  std::shared_ptr<Texture> texture;
};

}  // namespace Pelzo
