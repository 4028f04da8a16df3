#include "casino/model/events/PromoEvents.h"

namespace Pelzo::Casino {

void TimedPromoEvent::ReadFields(const INetworkData& data) { ExpiryTime = data.Long("expiryTime"); }

void TriggerPromoPigsInSpaceInfoPopupEvent::ReadFields(const INetworkData& data) {
  TimedPromoEvent::ReadFields(data);
  BonusPercent = data.Text("bonusPercent");
}

void TriggerPromoGoodieBagInfoPopupEvent::ReadFields(const INetworkData& data) {
  TimedPromoEvent::ReadFields(data);
  CoinBonusPercent = data.Float("maxBonusPercent");
}

void TriggerPromoGoodieBagActivatePopupEvent::ReadFields(const INetworkData& data) {
  CoinBonusPercent = data.Float("goodieBagBonus");
  FirstActivation = data.Int("numRewards") < 2;
}

void TriggerPromoSpinToWinPopupEvent::ReadFields(const INetworkData& data) { WinCount = data.Int("winCount"); }

void TriggerPromoSpinToWinProgressPopupEvent::ReadFields(const INetworkData& data) {
  TriggerPromoSpinToWinPopupEvent::ReadFields(data);
  ExpiryTime = data.Long("expiryTime");
  SpinCount = data.Int("spinCount");
  SpinTarget = data.Int("spinTarget");
}

void TriggerPromoSpinToWinRewardPopupEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  data.Read("repeatable", Repeatable);
  WinCount = data.Int("winCount");
}

}  // namespace Pelzo::Casino
