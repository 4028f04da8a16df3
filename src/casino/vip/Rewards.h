#pragma once

#include <vector>

#include "casino/vip/ToolTips.h"
#include "model/player/VipRewardsModel.h"
#include "runtime/animation/Animator.h"
#include "toolkit/controls/ScrollView.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino::Vip {

/// The column of one tier's benefits.
class VipTier : public Component {
 public:
  static void Describe(Description<VipTier>& d);

  void SetVipTier(const LevelDetailModel& detail);
  /// Marks it as the player's.
  void ShowHighlight(bool show);

 private:
  std::vector<Ref<Object>> Highlights;
  PatternText CoinPackagesText, InviteBonusText, VIPPointsText, EmailGiftsText;
  PatternText FriendsGiftsText, DailyBonusText, FreeCoinBonusText, FanPageBonusText;
};

/// The benefits of all tiers, a few to a page. It opens on the player's, and hides the top tier's from all below it.
class Rewards : public Component {
 public:
  static void Describe(Description<Rewards>& d);

  void SetVipRewardsData(const VipRewardsModel& model);
  void SetVipLevel(VIPTier::Tiers tier);
  /// From 0. A page that the pager doesn't have is ignored.
  void GoToPage(int page);

 protected:
  void EnableStep() override;

 private:
  int PageCount() const { return static_cast<int>(Pager.size()); }

  Ref<Object> BlackDiamondMask;
  /// Has the states "VipRewards_Page1" and so on.
  Ref<Animator> PageAnimator;
  std::vector<Ref<Pressable>> Pager;
  Ref<Pressable> PagerNext, PagerPrevious;
  Ref<Pelzo::ScrollView> ScrollView;
  Ref<Vip::ToolTips> ToolTips;
  /// One for each tier, in their order.
  std::vector<Ref<VipTier>> VipTiers;

  int currentPage = 0;
  VIPTier::Tiers currentVipLevel = VIPTier::Tiers::Bronze;
};

}  // namespace Pelzo::Casino::Vip
