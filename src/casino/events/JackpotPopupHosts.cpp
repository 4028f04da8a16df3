#include "casino/events/JackpotPopupHosts.h"

#include "host/errors/ErrorLogger.h"
#include "model/events/GameEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

void ProgressiveJackpotWinController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->CTAClickEvent += {this, &ProgressiveJackpotWinController::Hide};
  currentPopup->PurchaseProductEvent += Relay(this, PurchaseProductEvent);
  currentPopup->SetData(event);
}

void ProgressiveJackpotWinController::LogError(const IEventData& event) {
  ErrorLogger::Log("Unable to find progressive jackpot win asset " + event.Asset.Text);
}

void ProgressiveBetSelectorPopupController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->BetIndexSelectedEvent += {this, &ProgressiveBetSelectorPopupController::SelectionHandler};
  currentPopup->SetData(event.As<TriggerProgressiveBetSelectorPopupEvent>());
}

void ProgressiveBetSelectorPopupController::LogError(const IEventData& event) {
  ErrorLogger::Log("Unable to find progressive bet selector popup asset " + event.Asset.Text);
}

void ProgressiveBetSelectorPopupController::SelectionHandler(int betIndex) {
  BetIndexSelectedEvent(betIndex);
  Hide();
}

}  // namespace Pelzo::Casino
