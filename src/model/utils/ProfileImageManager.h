#pragma once

#include <unordered_map>
#include <unordered_set>

#include "runtime/core/Component.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {
class FileDownload;
}

namespace Pelzo::Casino {

/// Downloads profile pictures and keeps them by their address. It stands in the lobby's scene.
class ProfileImageManager : public Component {
 public:
  /// The one that woke last, or null.
  static ProfileImageManager* Instance();

  /// With the address and its picture, once for each download that succeeds.
  Event<const std::string&, const AssetRef<Sprite>&> ImageLoadedEvent;

  /// The picture if it is there, and otherwise null. An address is asked for once until the cache is cleared, also when
  /// its download fails.
  AssetRef<Sprite> LoadProfileImage(const std::string& url);
  bool IsDownloading(const std::string& url) const { return downloading.contains(url); }
  /// Cancels the downloads and forgets the pictures. One that is still on screen lives as long as it is shown.
  void ClearImageCache();

 protected:
  void WakeStep() override;

 private:
  void ImageDownloadedHandler(const FileDownload& download);

  std::unordered_map<std::string, AssetRef<Sprite>> cachedImages;
  std::unordered_set<std::string> downloading;
};

}  // namespace Pelzo::Casino
