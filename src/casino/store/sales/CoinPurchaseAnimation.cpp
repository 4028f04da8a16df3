#include "casino/store/sales/CoinPurchaseAnimation.h"

#include "host/network/messages/ServerEvents.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CoinPurchaseAnimation);

void CoinPurchaseAnimation::Describe(Description<CoinPurchaseAnimation>& d) {
  d.Base<AnimatedComponent>()
      .Field("coinsText", &CoinPurchaseAnimation::coinsText)
      .Field("chest", &CoinPurchaseAnimation::chest)
      .Field("piggyBank", &CoinPurchaseAnimation::piggyBank)
      .Operation("TriggerHiding", &CoinPurchaseAnimation::TriggerHiding);
}

void CoinPurchaseAnimation::SetData(const IEventData& data) {
  coinsText.SetCoins(data.TotalCoinsAwarded);
  const bool breaksPiggyBank = data.Type() == ServerEvents::PurchasePiggyBank;
  SetActive(chest, !breaksPiggyBank);
  SetActive(piggyBank, breaksPiggyBank);
}

void CoinPurchaseAnimation::Hide() {
  if (VisualState() != ComponentState::Hidden) ComponentHidden();
}

}  // namespace Pelzo::Casino
