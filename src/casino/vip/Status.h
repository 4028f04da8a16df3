#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "model/player/VipRewardsModel.h"
#include "runtime/drawing/Image.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino::Vip {

/// The player's points against those of the next tier.
class VipProgressBar : public Component {
 public:
  static void Describe(Description<VipProgressBar>& d);
  void SetProgressBar(std::int64_t vipXp, std::int64_t vipXpTotal);

 private:
  Ref<Image> Bar;
  /// With "{0}" and "{1}" for the two.
  PatternText ProgressText;
};

/// The player's points alone, for the top tiers.
class TotalPoints : public Component {
 public:
  static void Describe(Description<TotalPoints>& d);
  void SetPoints(std::int64_t vipXp) { TotalPointsText.Set({{"{0}", std::to_string(vipXp)}}); }

 private:
  PatternText TotalPointsText;
};

/// What the status page shows of one tier.
class StatusItem : public Component {
 public:
  static void Describe(Description<StatusItem>& d);

  Ref<Pressable> CoinOffer;
};

/// The first page of the VIP popup: the player's tier, and how far the next is.
class Status : public Component {
 public:
  static void Describe(Description<Status>& d);

  Event<> OnCoinOffer;
  Event<> OnSeeYourBenefits;

  void SetVipRewardsData(const VipRewardsModel* model);
  /// Without points, those that are shown stay.
  void SetStanding(VIPTier::Tiers tier, std::optional<std::int64_t> vipXp);

 protected:
  void EnableStep() override;

 private:
  /// Leaves the bar as it is where no tier follows.
  void SetProgressBar(std::int64_t vipXp, VIPTier::Tiers tier);

  Ref<VipProgressBar> ProgressBar;
  Ref<Pressable> SeeYourBenefits;
  Ref<Vip::TotalPoints> TotalPoints;
  /// One for each tier, in their order.
  std::vector<Ref<StatusItem>> VipStatusItems;
  const VipRewardsModel* vipRewardsData = nullptr;
};

}  // namespace Pelzo::Casino::Vip
