#pragma once

#include <string_view>
#include <vector>

#include "model/player/VIPTier.h"
#include "runtime/core/Component.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Casino::Vip {

/// The art of one tier, with a line of text.
class VipStatus : public Component {
 public:
  static void Describe(Description<VipStatus>& d);

  Ref<ITextSink> VipStatusText;
};

/// Shows one of a `VipStatus` for each tier.
class YourVipStatus : public Component {
 public:
  static void Describe(Description<YourVipStatus>& d);

  void SetVipTier(VIPTier::Tiers tier);
  /// For the tier that is shown.
  void SetText(std::string_view text);

 private:
  std::vector<Ref<VipStatus>> VipStatuses;
  std::size_t vipStatusIndex = 0;
};

}  // namespace Pelzo::Casino::Vip
