#pragma once

#include <string>

#include "casino/events/EventPopups.h"
#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo::Casino {

class BigWinController : public EventPopupHost {
 public:
  BigWinController() : EventPopupHost("big win") {}
};

class BonusGameShareController : public EventPopupHost {
 public:
  BonusGameShareController() : EventPopupHost("bonus game share") {}
};

/// For a merged account and a verified e-mail address. It refuses events of any other type.
class RewardsPopupController : public EventPopupHost {
 public:
  RewardsPopupController() : EventPopupHost("rewards popup") {}

 private:
  Template<PopupCTAComponent> CreateTemplate(const IEventData& event) override;
  void LogError(const IEventData& event) override;
};

class OnboardingPopupController : public EventPopupHost {
 public:
  OnboardingPopupController() : EventPopupHost("onboarding popup") {}

  /// With the feature that the popup introduces.
  Event<const std::string&> OnboardingCTAClickEvent;

 private:
  void SetupCurrentPopup(const IEventData& event) override;
  void CTAClickHandler() override { OnboardingCTAClickEvent(currentOnboardingType); }

  std::string currentOnboardingType;
};

/// Its popup stays up while the game loads.
class SlotUnlocksController : public EventSubComponentManager<SlotUnlocks> {
 public:
  SlotUnlocksController() : EventSubComponentManager("slot unlocks") {}

  /// With the game's id, once for each popup.
  Event<const std::string&> PlaySlotEvent;

 private:
  void SetupCurrentPopup(const IEventData& event) override;
  void PlayHandler();
};

}  // namespace Pelzo::Casino
