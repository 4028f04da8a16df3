#include "casino/vip/Rewards.h"

#include <fmt/format.h>

#include <algorithm>

#include "model/utils/CasinoUtils.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino::Vip {

PELZO_REGISTER(VipTier);
PELZO_REGISTER(Rewards);

void VipTier::Describe(Description<VipTier>& d) {
  d.Field("Highlights", &VipTier::Highlights)
      .Field("CoinPackagesText", &VipTier::CoinPackagesText)
      .Field("InviteBonusText", &VipTier::InviteBonusText)
      .Field("VIPPointsText", &VipTier::VIPPointsText)
      .Field("EmailGiftsText", &VipTier::EmailGiftsText)
      .Field("FriendsGiftsText", &VipTier::FriendsGiftsText)
      .Field("DailyBonusText", &VipTier::DailyBonusText)
      .Field("FreeCoinBonusText", &VipTier::FreeCoinBonusText)
      .Field("FanPageBonusText", &VipTier::FanPageBonusText);
}

void VipTier::SetVipTier(const LevelDetailModel& detail) {
  using namespace CasinoUtils;
  CoinPackagesText.Set(ConvertToPercentage(detail.CoinPackages));
  InviteBonusText.Set(ConvertToMultiplier(detail.InviteBonus));
  VIPPointsText.Set(ConvertToMultiplier(detail.StatusPoints));
  EmailGiftsText.Set(ConvertToMultiplier(detail.EmailGifts));
  FriendsGiftsText.Set(ConvertToPercentage(detail.FriendsGifts));
  DailyBonusText.Set(ConvertToPercentage(detail.DailyBonus));
  FreeCoinBonusText.Set(ConvertToPercentage(detail.HourlyBonus));
  FanPageBonusText.Set(ConvertToMultiplier(detail.FanPageGifts));
}

void VipTier::ShowHighlight(bool show) { SetActive(Highlights, show); }

void Rewards::Describe(Description<Rewards>& d) {
  d.Field("BlackDiamondMask", &Rewards::BlackDiamondMask, Required)
      .Field("PageAnimator", &Rewards::PageAnimator, Required)
      .Field("Pager", &Rewards::Pager)
      .Field("PagerNext", &Rewards::PagerNext, Required)
      .Field("PagerPrevious", &Rewards::PagerPrevious, Required)
      .Field("ScrollView", &Rewards::ScrollView, Required)
      .Field("ToolTips", &Rewards::ToolTips, Required)
      .Field("VipTiers", &Rewards::VipTiers);
}

void Rewards::SetVipRewardsData(const VipRewardsModel& model) {
  const std::size_t known = std::min(VipTiers.size(), model.LevelDetails.size());
  for (std::size_t i = 0; i < known; ++i) VipTiers[i]->SetVipTier(model.LevelDetails[i]);
  SetVipLevel(model.VipLevel);
}

void Rewards::SetVipLevel(VIPTier::Tiers tier) {
  currentVipLevel = tier;
  for (int i = 0; i < std::ssize(VipTiers); ++i) VipTiers[i]->ShowHighlight(i == static_cast<int>(tier));
}

void Rewards::GoToPage(int page) {
  if (page < 0 || page >= PageCount()) return;
  currentPage = page;
  const bool isLast = page == PageCount() - 1;
  for (int i = 0; i < PageCount(); ++i) Pager[i]->SetEnabledState(i != page);
  PageAnimator->Play(fmt::format("VipRewards_Page{}", page + 1));
  PagerNext->SetEnabledState(!isLast);
  PagerPrevious->SetEnabledState(page > 0);
  BlackDiamondMask->SetActive(isLast && currentVipLevel != VIPTier::Tiers::BlackDiamond);
}

void Rewards::EnableStep() {
  for (int i = 0; i < PageCount(); ++i) whileEnabled.Add(Pager[i]->ClickEvent, {this, [this, i] { GoToPage(i); }});
  whileEnabled.Add(PagerNext->ClickEvent, {this, [this] { GoToPage(currentPage + 1); }});
  whileEnabled.Add(PagerPrevious->ClickEvent, {this, [this] { GoToPage(currentPage - 1); }});
  whileEnabled.Add(ScrollView->ScrolledEvent, {this, [this] { ToolTips->HideTips(); }});
  // The template has as many tiers on a page as it has pages.
  if (PageCount() > 0) GoToPage(static_cast<int>(currentVipLevel) / PageCount());
}

}  // namespace Pelzo::Casino::Vip
