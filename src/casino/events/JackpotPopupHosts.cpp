#include "casino/events/JackpotPopupHosts.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

void ProgressiveJackpotWinController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->CTAClickEvent += {this, &ProgressiveJackpotWinController::Hide};
  currentPopup->PurchaseProductEvent += Relay(this, PurchaseProductEvent);
  currentPopup->SetData(event);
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
