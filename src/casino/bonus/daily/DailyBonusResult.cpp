/*
 * Fills the daily bonus's result screen and lets the player collect once in each showing.
 * SetDelivered hands the parts of the reply to the bars but only stores the total, so it has to
 * come before the tally. EnableStep sets the balance to 0 and locks collecting.
 * StartTallyTotalAmount then counts up to the stored total and unlocks it.
 */
#include "casino/bonus/daily/DailyBonusResult.h"

namespace Pelzo::Casino {

PELZO_REGISTER(DailyBonusResult);

void DailyBonusResult::Describe(Description<DailyBonusResult>& d) {
  using Self = DailyBonusResult;
  d.Base<SharePopupCTAComponent>()
      .Field("StreakBar", &Self::StreakBar, Required)
      .Field("FriendBar", &Self::FriendBar, Required)
      .Field("MysteryBar", &Self::MysteryBar, Required)
      .Field("VIPBar", &Self::VIPBar, Required)
      .Field("Balance", &Self::Balance, Required)
      .Operation("StartTallyTotalAmount", &Self::StartTallyTotalAmount);
}

DailyBonusResult::DailyBonusResult() {
  CTAClickEvent += {this, [this] {
                      // The exchange locks collecting in the same step, so a second click event in
                      // one showing raises nothing.
                      if (std::exchange(canCollect, false)) CollectEvent();
                    }};
}

void DailyBonusResult::SetDelivered(const INetworkData& delivered) {
  StreakBar->SetDay(delivered.Int("dailyStreak"), delivered.Int("dailyStreakMax"));
  StreakBar->SetTotal(delivered.Double("dailyStreakTotal"));
  FriendBar->SetFriends(delivered.Int("playingFriends"), delivered.Double("playingFriendsEach"));
  FriendBar->SetTotal(delivered.Double("playingFriendsTotal"));
  MysteryBar->SetPrize(delivered.Double("mysteryTotal"), delivered.Int("spinsToUnlockMystery"));
  VIPBar->SetTier(VIPTier::EvalTier(delivered.Text("vipLevel")), delivered.Int("vipBonusPercent"));
  VIPBar->SetTotal(delivered.Double("vipTotal"));
  // Taken from the reply as it is, not added up from the bars.
  totalAmount = delivered.Long("total");
  ShareUrl = delivered.Text("shareUrl");
}

void DailyBonusResult::CTAClickHandler() {
  if (!canCollect) return;
  // There is no other way out of this screen.
  if (ShareUrl.empty()) return PopupCTAComponent::CTAClickHandler();
  SharePopupCTAComponent::CTAClickHandler();
}

void DailyBonusResult::EnableStep() {
  SharePopupCTAComponent::EnableStep();
  canCollect = false;
  Balance->SetBalance(0, false, false);
  whileEnabled.Add(FriendBar->FacebookConnectEvent, {this, &DailyBonusResult::FacebookConnectHandler});
}

void DailyBonusResult::StartTallyTotalAmount() {
  canCollect = true;
  Balance->SetBalance(totalAmount, true, true);
}

void DailyBonusResult::FacebookConnectHandler() {
  // Tested before the click is handled, since handling it may use up canCollect.
  if (!canCollect) return;
  CTAClickHandler();
  FacebookConnectEvent();
}

}  // namespace Pelzo::Casino
