#pragma once

#include "runtime/drawing/PictureSink.h"
#include "runtime/text/Label.h"
#include "toolkit/widgets/VipIcon.h"

namespace Pelzo {

/// A player's picture, with a level badge and a VIP icon. It shows a default until the picture has come.
class ProfileImage : public Component {
 public:
  static void Describe(Description<ProfileImage>& d);

  /// Raised for a picture that had to be waited for, not for one from the cache.
  Event<> OnImageLoaded;

  /// An empty address or that of a GIF shows the default. While it is inactive, the load waits for the next enable.
  void LoadProfileImage(std::string url);
  /// Picture, level and tier of another player.
  void SetPlayer(std::string url, int level, std::optional<std::string_view> tier);
  /// Starts the download while it is still inactive.
  void Prefetch() const;
  bool IsPictureOnItsWay() const;
  /// No badge, the Bronze icon and the default picture.
  void ResetImage();
  /// Level 0 hides the badge.
  void SetPlayerLevel(int level);
  /// By the server's name for it. Without a name the icon is hidden.
  void SetPlayerVIPTier(std::optional<std::string_view> tier);
  void SetPlayerVIPTier(Casino::VIPTier::Tiers tier);

 protected:
  void EnableStep() override { LoadProfileImage(currentImageUrl); }

 private:
  bool HasAddress() const { return !currentImageUrl.empty() && currentImageUrl.find(".gif") == std::string::npos; }
  void ImageLoadedHandler(const std::string& url, const AssetRef<Sprite>& picture);
  void ShowPicture(const AssetRef<Sprite>& picture);

  AssetRef<Sprite> defaultSprite;
  Ref<PictureSink> profileImage;
  /// Its parent is the badge.
  Ref<Label> levelText;
  Ref<VipIcon> vipIcon;
  std::string currentImageUrl;

  Subscriptions whileWaiting;
};

}  // namespace Pelzo
