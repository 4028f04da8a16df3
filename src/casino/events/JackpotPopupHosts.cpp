#include "casino/events/JackpotPopupHosts.h"

#include "model/events/GameEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

void ProgressiveJackpotWinController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->CTAClickEvent += {this, &ProgressiveJackpotWinController::Hide};
  currentPopup->PurchaseProductEvent += Relay(this, PurchaseProductEvent);
  currentPopup->SetData(event);
  paidByCasino = event.As<ProgressiveJackpotHitEvent>().IsPaidByCasino ? event.TotalCoinsAwarded : 0;
}

void ProgressiveJackpotWinController::SubComponentHidingHandler() {
  if (paidByCasino > 0) CasinoHasPaidEvent(std::exchange(paidByCasino, 0));
  EventSubComponentManager::SubComponentHidingHandler();
}

void ProgressiveBetSelectorPopupController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->BetIndexSelectedEvent += {this, &ProgressiveBetSelectorPopupController::SelectionHandler};
  currentPopup->SetData(event.As<TriggerProgressiveBetSelectorPopupEvent>());
}

void ProgressiveBetSelectorPopupController::SelectionHandler(int betIndex) {
  BetIndexSelectedEvent(betIndex);
  Hide();
}

}  // namespace Pelzo::Casino
