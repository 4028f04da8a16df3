/*
 * Shows the entry at the tier's index, hides the others, and sends text to the shown one.
 */
#include "casino/vip/YourVipStatus.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino::Vip {

PELZO_REGISTER(VipStatus);
PELZO_REGISTER(YourVipStatus);

void VipStatus::Describe(Description<VipStatus>& d) { d.Field("VipStatusText", &VipStatus::VipStatusText, Required); }

void YourVipStatus::Describe(Description<YourVipStatus>& d) { d.Field("VipStatuses", &YourVipStatus::VipStatuses); }

void YourVipStatus::SetVipTier(VIPTier::Tiers tier) {
  vipStatusIndex = static_cast<std::size_t>(tier);
  for (std::size_t i = 0; i < VipStatuses.size(); ++i) VipStatuses[i]->Owner().SetActive(i == vipStatusIndex);
}

void YourVipStatus::SetText(std::string_view text) {
  // Text for a tier without an entry is dropped. The text goes to the entry shown at this moment,
  // so the tier must be set first.
  if (vipStatusIndex < VipStatuses.size()) VipStatuses[vipStatusIndex]->VipStatusText->SetText(text);
}

}  // namespace Pelzo::Casino::Vip
