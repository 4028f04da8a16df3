#pragma once

#include "casino/vip/CasinoHost.h"
#include "casino/vip/DealDeadline.h"
#include "casino/vip/Rewards.h"
#include "casino/vip/Status.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo::Casino {

/// The VIP popup: the player's status, the benefits of every tier, and a host for the two top tiers. It always opens on
/// the status.
class VipRewards : public PopupComponent, public IDataUpdate {
 public:
  static void Describe(Description<VipRewards>& d);

  /// With whether a deal is running.
  Event<bool> OnCoinOffer;

  /// The casino model's own. Without one the pages show no benefits and no progress.
  void SetVipRewardsData(const VipRewardsModel* model);
  void UpdateData(const INetworkData& message) override;

 protected:
  void EnableStep() override;

 private:
  enum class Page { Status, Rewards, CasinoHost };

  void ShowPage(Page page);

  Ref<Vip::CasinoHost> CasinoHost;
  Ref<Pressable> CasinoHostTab;
  /// Lies over that tab while it is not available.
  Ref<Vip::ToolTips> CasinoHostTabLock;
  Ref<Vip::Rewards> Rewards;
  Ref<Pressable> RewardsTab;
  Ref<Vip::Status> Status;
  Ref<Pressable> StatusTab;

  DealDeadline deal;
  bool casinoHostAvailable = false;
};

}  // namespace Pelzo::Casino
