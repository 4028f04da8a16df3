#pragma once

#include "casino/bonus/daily/DailyBonusBars.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/popups/SharePopupCTAComponent.h"
#include "toolkit/widgets/CoinBalance.h"

namespace Pelzo::Casino {

/// Shows what the day's coins are made of, and counts them up. Its call to action collects them.
class DailyBonusResult : public SharePopupCTAComponent {
 public:
  static void Describe(Description<DailyBonusResult>& d);

  DailyBonusResult();

  /// Once for each showing, and after the sharing if the player wants that.
  Event<> CollectEvent;
  Event<> FacebookConnectEvent;

  /// Takes the "delivered" of the server's reply.
  void SetDelivered(const INetworkData& delivered);
  void HandleFacebookConnected(bool connected) { FriendBar->HandleFacebookConnected(connected); }
  bool HasMysteryPrize() const { return MysteryBar->HasMysteryPrize(); }

 protected:
  void CTAClickHandler() override;
  void EnableStep() override;

 private:
  /// For the clip that shows the screen. The player can collect from then on.
  void StartTallyTotalAmount();
  void FacebookConnectHandler();

  Ref<Casino::StreakBar> StreakBar;
  Ref<Casino::FriendBar> FriendBar;
  Ref<Casino::MysteryBar> MysteryBar;
  Ref<Casino::VIPBar> VIPBar;
  Ref<CoinBalance> Balance;

  std::int64_t totalAmount = 0;
  bool canCollect = false;
};

}  // namespace Pelzo::Casino
