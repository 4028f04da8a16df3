#include "casino/bonus/daily/DailyBonusBars.h"

#include "model/CoinUtils.h"
#include "runtime/base/Relay.h"
#include "toolkit/widgets/ShowOnly.h"

namespace Pelzo::Casino {

PELZO_REGISTER(WheelSpinBar);
PELZO_REGISTER(StreakBar);
PELZO_REGISTER(FriendBar);
PELZO_REGISTER(MysteryBar);
PELZO_REGISTER(VIPBar);
PELZO_REGISTER(VIPBarTier);

void BaseBar::Describe(Description<BaseBar>& d) {
  d.Field("ValueTextField", &BaseBar::ValueTextField).Field("ZeroTextField", &BaseBar::ZeroTextField);
}

void BaseBar::SetTotal(double coins) {
  (coins == 0 ? ValueTextField : ZeroTextField).Clear();
  (coins == 0 ? ZeroTextField : ValueTextField).Set(CoinUtils::ConvertNumberToCoinString(coins));
}

void StreakBar::Describe(Description<StreakBar>& d) {
  d.Base<BaseBar>()
      .Field("DayText", &StreakBar::DayText)
      .Field("DayMaxText", &StreakBar::DayMaxText)
      .Field("DayLabelText", &StreakBar::DayLabelText);
}

void StreakBar::SetDay(int day, int maxDays) {
  DayText.Set(std::to_string(std::min(day, maxDays)));
  DayMaxText.Set(std::to_string(maxDays));
  DayLabelText.Set(std::to_string(maxDays));
}

void FriendBar::Describe(Description<FriendBar>& d) {
  d.Base<BaseBar>()
      .Field("FriendsConnected", &FriendBar::FriendsConnected)
      .Field("FriendsDisconnected", &FriendBar::FriendsDisconnected)
      .Field("FacebookConnectBtn", &FriendBar::FacebookConnectBtn, Required)
      .Field("FriendsCountText", &FriendBar::FriendsCountText)
      .Field("FriendsCoinAmountText", &FriendBar::FriendsCoinAmountText)
      .Field("FriendsMaxCountText", &FriendBar::FriendsMaxCountText)
      .Field("MaxFriends", &FriendBar::MaxFriends);
}

void FriendBar::SetFriends(int count, double coinsForEach) {
  const std::string coins = CoinUtils::ConvertNumberToCoinString(coinsForEach);
  FriendsCountText.Set({{Placeholder, std::to_string(count)}, {"%COINS%", coins}});
  FriendsCoinAmountText.Set(coins);
}

void FriendBar::HandleFacebookConnected(bool connected) {
  SetActive(FriendsConnected, connected);
  SetActive(FriendsDisconnected, !connected);
}

void FriendBar::StartStep() {
  FacebookConnectBtn->ClickEvent += Relay(this, FacebookConnectEvent);
  FriendsMaxCountText.Set(std::to_string(MaxFriends));
}

void MysteryBar::Describe(Description<MysteryBar>& d) {
  d.Base<BaseBar>()
      .Field("StatusUnlocked", &MysteryBar::StatusUnlocked)
      .Field("StatusLocked", &MysteryBar::StatusLocked)
      .Field("SpinsToUnlockTexts", &MysteryBar::SpinsToUnlockTexts);
}

void MysteryBar::SetPrize(double coins, int spinsToUnlock) {
  SetTotal(coins);
  hasMysteryPrize = coins != 0;
  SetActive(StatusUnlocked, hasMysteryPrize);
  SetActive(StatusLocked, !hasMysteryPrize);
  for (PatternText& text : SpinsToUnlockTexts) text.Set(std::to_string(spinsToUnlock));
}

void VIPBar::Describe(Description<VIPBar>& d) {
  d.Base<BaseBar>()
      .Field("tiers", &VIPBar::tiers)
      .Field("tooltipTiers", &VIPBar::tooltipTiers)
      .Field("BonusPercentText", &VIPBar::BonusPercentText);
}

void VIPBar::SetTier(VIPTier::Tiers tier, int bonusPercent) {
  ShowOnly(tiers, static_cast<int>(tier));
  ShowOnly(tooltipTiers, static_cast<int>(tier));
  BonusPercentText.Set(std::to_string(bonusPercent));
}

}  // namespace Pelzo::Casino
