#pragma once

#include "model/player/VIPTier.h"
#include "runtime/core/Component.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

/// A picture for each VIP tier. A file gives each under the name of its tier.
struct VIPIcons {
  static void Describe(Description<VIPIcons>& d);

  AssetRef<Sprite> Bronze, Silver, Gold, Platinum, Sapphire, Diamond, BlackDiamond;
};

/// Shows a VIP tier in the image of its own object.
class VipIcon : public Component {
 public:
  static void Describe(Description<VipIcon>& d);

  /// A value that is no tier leaves the picture as it is.
  void SetVIPTier(Casino::VIPTier::Tiers tier);

 protected:
  void WakeStep() override { SetVIPTier(currentTier); }

 private:
  VIPIcons iconSprites;
  Casino::VIPTier::Tiers currentTier = Casino::VIPTier::Tiers::Bronze;
};

}  // namespace Pelzo
