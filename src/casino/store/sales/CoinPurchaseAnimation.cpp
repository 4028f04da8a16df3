#include "casino/store/sales/CoinPurchaseAnimation.h"

#include "host/errors/ErrorLogger.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CoinPurchaseAnimation);

void CoinPurchaseAnimation::Describe(Description<CoinPurchaseAnimation>& d) {
  d.Base<AnimatedComponent>()
      .Field("coinsText", &CoinPurchaseAnimation::coinsText)
      .Operation("TriggerHiding", &CoinPurchaseAnimation::TriggerHiding);
}

void CoinPurchaseAnimation::Hide() {
  if (VisualState() != ComponentState::Hidden) ComponentHidden();
}

void PurchaseAnimationController::LogError(const IEventData& eventData) {
  ErrorLogger::Log("Unable to find purchase animation asset " + eventData.Asset.Text);
}

}  // namespace Pelzo::Casino
