#include "toolkit/widgets/ProfileImage.h"

#include "model/utils/ProfileImageManager.h"
#include "runtime/core/Object.h"
#include "runtime/drawing/Image.h"

namespace Pelzo {
namespace {

/// Players' pictures come in all shapes, and are cut to the frame's.
Rect MiddleSquareOf(const Sprite& picture) {
  const Vec2 size = picture.Size();
  const Vec2 share = std::min(size.x, size.y) / size;
  return Rect::Between((1.f - share) / 2.f, (1.f + share) / 2.f);
}

}  // namespace

PELZO_REGISTER(ProfileImage);

void ProfileImage::Describe(Description<ProfileImage>& d) {
  d.Field("defaultSprite", &ProfileImage::defaultSprite)
      .Field("profileImage", &ProfileImage::profileImage)
      .Field("levelText", &ProfileImage::levelText)
      .Field("vipIcon", &ProfileImage::vipIcon)
      .Field("currentImageUrl", &ProfileImage::currentImageUrl);
}

void ProfileImage::LoadProfileImage(std::string url) {
  if (url != currentImageUrl) ShowPicture(defaultSprite);
  currentImageUrl = std::move(url);
  whileWaiting.Clear();

  auto* manager = Casino::ProfileImageManager::Instance();
  if (!manager || !Owner().IsActiveInHierarchy()) return;
  if (!HasAddress()) return ShowPicture(defaultSprite);
  if (const AssetRef<Sprite> cached = manager->LoadProfileImage(currentImageUrl)) return ShowPicture(cached);
  whileWaiting.Add(manager->ImageLoadedEvent, {this, &ProfileImage::ImageLoadedHandler});
}

void ProfileImage::SetPlayer(std::string url, int level, std::optional<std::string_view> tier) {
  LoadProfileImage(std::move(url));
  SetPlayerLevel(level);
  SetPlayerVIPTier(tier);
}

void ProfileImage::Prefetch() const {
  if (auto* manager = Casino::ProfileImageManager::Instance(); manager && HasAddress())
    manager->LoadProfileImage(currentImageUrl);
}

bool ProfileImage::IsPictureOnItsWay() const {
  const auto* manager = Casino::ProfileImageManager::Instance();
  return manager && manager->IsDownloading(currentImageUrl);
}

void ProfileImage::ResetImage() {
  SetPlayerLevel(0);
  SetPlayerVIPTier(Casino::VIPTier::Tiers::Bronze);
  LoadProfileImage("");
}

void ProfileImage::SetPlayerLevel(int level) {
  if (!levelText) return;
  if (level != 0) levelText->SetText(std::to_string(level));
  SetActive(levelText->Owner().Parent(), level != 0);
}

void ProfileImage::SetPlayerVIPTier(std::optional<std::string_view> tier) {
  if (tier) return SetPlayerVIPTier(Casino::VIPTier::EvalTier(*tier));
  if (vipIcon) vipIcon->Owner().SetActive(false);
}

void ProfileImage::SetPlayerVIPTier(Casino::VIPTier::Tiers tier) {
  if (!vipIcon) return;
  vipIcon->Owner().SetActive(true);
  vipIcon->SetVIPTier(tier);
}

void ProfileImage::ImageLoadedHandler(const std::string& url, const AssetRef<Sprite>& picture) {
  if (url != currentImageUrl) return;
  ShowPicture(picture);
  whileWaiting.Clear();
  OnImageLoaded();
}

void ProfileImage::ShowPicture(const AssetRef<Sprite>& picture) {
  if (!profileImage) return;
  profileImage->sprite = picture;
  if (auto* image = dynamic_cast<Image*>(profileImage.Get()); image && picture) image->uv = MiddleSquareOf(*picture);
}

}  // namespace Pelzo
