#include "casino/vip/Status.h"

#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino::Vip {

PELZO_REGISTER(VipProgressBar);
PELZO_REGISTER(TotalPoints);
PELZO_REGISTER(StatusItem);
PELZO_REGISTER(Status);

void VipProgressBar::Describe(Description<VipProgressBar>& d) {
  d.Field("Bar", &VipProgressBar::Bar, Required).Field("ProgressText", &VipProgressBar::ProgressText);
}

void VipProgressBar::SetProgressBar(std::int64_t vipXp, std::int64_t vipXpTotal) {
  Bar->SetFill(vipXpTotal > 0 ? static_cast<float>(vipXp) / static_cast<float>(vipXpTotal) : 1);
  ProgressText.Set({{"{0}", std::to_string(vipXp)}, {"{1}", std::to_string(vipXpTotal)}});
}

void TotalPoints::Describe(Description<TotalPoints>& d) { d.Field("TotalPointsText", &TotalPoints::TotalPointsText); }

void StatusItem::Describe(Description<StatusItem>& d) { d.Field("CoinOffer", &StatusItem::CoinOffer, Required); }

void Status::Describe(Description<Status>& d) {
  d.Field("ProgressBar", &Status::ProgressBar, Required)
      .Field("SeeYourBenefits", &Status::SeeYourBenefits, Required)
      .Field("TotalPoints", &Status::TotalPoints, Required)
      .Field("VipStatusItems", &Status::VipStatusItems);
}

void Status::SetVipRewardsData(const VipRewardsModel* model) {
  vipRewardsData = model;
  if (model) SetProgressBar(model->VipXp, model->VipLevel);
}

void Status::SetStanding(VIPTier::Tiers tier, std::optional<std::int64_t> vipXp) {
  const bool isAtTop = tier >= VIPTier::Tiers::Diamond;
  ProgressBar->Owner().SetActive(!isAtTop);
  TotalPoints->Owner().SetActive(isAtTop);
  for (int i = 0; i < std::ssize(VipStatusItems); ++i)
    VipStatusItems[i]->Owner().SetActive(i == static_cast<int>(tier));
  if (!vipXp) return;
  TotalPoints->SetPoints(*vipXp);
  SetProgressBar(*vipXp, tier);
}

void Status::EnableStep() {
  if (!vipRewardsData) ProgressBar->Owner().SetActive(false);
  whileEnabled.Add(SeeYourBenefits->ClickEvent, Relay(this, OnSeeYourBenefits));
  for (const Ref<StatusItem>& item : VipStatusItems)
    whileEnabled.Add(item->CoinOffer->ClickEvent, Relay(this, OnCoinOffer));
}

void Status::SetProgressBar(std::int64_t vipXp, VIPTier::Tiers tier) {
  const std::size_t next = static_cast<std::size_t>(tier) + 1;
  if (!vipRewardsData || next >= vipRewardsData->LevelDetails.size()) return;
  ProgressBar->SetProgressBar(vipXp, vipRewardsData->LevelDetails[next].VipXpRequired);
}

}  // namespace Pelzo::Casino::Vip
