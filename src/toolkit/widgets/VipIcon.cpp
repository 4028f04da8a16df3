#include "toolkit/widgets/VipIcon.h"

#include "runtime/core/Object.h"
#include "runtime/drawing/PictureSink.h"

namespace Pelzo {
namespace {

struct TierIcon {
  const char* key;
  AssetRef<Sprite> VIPIcons::* sprite;
};

constexpr std::array<TierIcon, Casino::VIPTier::Count> IconsByTier = {{
    {"Bronze", &VIPIcons::Bronze},
    {"Silver", &VIPIcons::Silver},
    {"Gold", &VIPIcons::Gold},
    {"Platinum", &VIPIcons::Platinum},
    {"Sapphire", &VIPIcons::Sapphire},
    {"Diamond", &VIPIcons::Diamond},
    {"BlackDiamond", &VIPIcons::BlackDiamond},
}};

}  // namespace

PELZO_REGISTER(VipIcon);

void VIPIcons::Describe(Description<VIPIcons>& d) {
  for (const TierIcon& icon : IconsByTier) d.Field(icon.key, icon.sprite);
}

void VipIcon::Describe(Description<VipIcon>& d) {
  d.Field("iconSprites", &VipIcon::iconSprites).Field("currentTier", &VipIcon::currentTier);
}

void VipIcon::SetVIPTier(Casino::VIPTier::Tiers tier) {
  currentTier = tier;
  auto* iconImage = Owner().Find<PictureSink>();
  const auto index = static_cast<std::size_t>(tier);
  if (iconImage && index < IconsByTier.size()) iconImage->sprite = iconSprites.*IconsByTier[index].sprite;
}

}  // namespace Pelzo
