/*
 * Reads the fields of the timed promotions, with derived events calling their base to read the
 * shared ones. Most values are plainly assigned, so a push that is merged into a queued event
 * replaces them.
 */
#include "model/events/PromoEvents.h"

#include "model/CheckedNumbers.h"

namespace Pelzo::Casino {

void TimedPromoEvent::ReadFields(const INetworkData& data) { ExpiryTime = CheckedLong(data, "expiryTime"); }

void TriggerPromoPigsInSpaceInfoPopupEvent::ReadFields(const INetworkData& data) {
  TimedPromoEvent::ReadFields(data);
  BonusPercent = data.Text("bonusPercent");
}

void TriggerPromoGoodieBagInfoPopupEvent::ReadFields(const INetworkData& data) {
  TimedPromoEvent::ReadFields(data);
  CoinBonusPercent = CheckedFloat(data, "maxBonusPercent");
}

void TriggerPromoGoodieBagActivatePopupEvent::ReadFields(const INetworkData& data) {
  CoinBonusPercent = CheckedFloat(data, "goodieBagBonus");
  // A count of 0 or 1 is taken as the first activation, and 2 or more is not.
  FirstActivation = CheckedInt(data, "numRewards") < 2;
}

void TriggerPromoSpinToWinPopupEvent::ReadFields(const INetworkData& data) { WinCount = CheckedInt(data, "winCount"); }

void TriggerPromoSpinToWinProgressPopupEvent::ReadFields(const INetworkData& data) {
  TriggerPromoSpinToWinPopupEvent::ReadFields(data);
  ExpiryTime = CheckedLong(data, "expiryTime");
  SpinCount = CheckedInt(data, "spinCount");
  SpinTarget = CheckedInt(data, "spinTarget");
}

void TriggerPromoSpinToWinRewardPopupEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  // Unlike the win count, this flag and the share link keep their earlier value when a later push
  // lacks them.
  data.Read("repeatable", Repeatable);
  WinCount = CheckedInt(data, "winCount");
}

}  // namespace Pelzo::Casino
