/*
 * Prepares event popups for showing and turns their clicks into events for the owner. What a click
 * has to report is taken from the event or the popup during setup or at the click.
 */
#include "casino/events/EventPopupHosts.h"

#include <fmt/format.h>

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/PopupEvents.h"
#include "host/network/messages/ServerEvents.h"
#include "model/events/AccountEvents.h"

namespace Pelzo::Casino {

Template<PopupCTAComponent> RewardsPopupController::CreateTemplate(const IEventData& event) {
  const bool isReward =
      event.Type() == ServerEvents::AccountMergedReward || event.Type() == ServerEvents::EmailVerified;
  return isReward ? EventPopupHost::CreateTemplate(event) : nullptr;
}

void RewardsPopupController::LogError(const IEventData& event) {
  ErrorLogger::Log(fmt::format("Unable to find rewards popup asset {} for type {}", event.Asset.Text, event.Type()));
}

void OnboardingPopupController::SetupCurrentPopup(const IEventData& event) {
  // Kept here because the click handler gets no event to read it from.
  currentOnboardingType = event.As<TriggerOnboardingPopupEvent>().Feature;
  EventPopupHost::SetupCurrentPopup(event);
}

void SlotUnlocksController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->CTAClickEvent += {this, &SlotUnlocksController::PlayHandler};
  currentPopup->SetData(event);
}

void SlotUnlocksController::PlayHandler() {
  // Removed before the event goes out, so further clicks on the same popup don't start the game
  // again. The string is a copy that lasts through the event, even if a listener takes the popup
  // down.
  currentPopup->CTAClickEvent -= {this, &SlotUnlocksController::PlayHandler};
  PlaySlotEvent(std::string(currentPopup->MachineId));
}

}  // namespace Pelzo::Casino
