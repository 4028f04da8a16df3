#pragma once

#include <string>

#include "casino/events/ProgressiveJackpotWinPopup.h"
#include "progressives/casino/ProgressiveBetSelectorPopup.h"
#include "toolkit/popups/EventSubComponentManager.h"

namespace Pelzo::Casino {

class ProgressiveJackpotWinController : public EventSubComponentManager<ProgressiveJackpotWinPopup> {
 public:
  ProgressiveJackpotWinController() : EventSubComponentManager("progressive jackpot win") {}

  /// With the product id and store id of the popup's offer.
  Event<const std::string&, const std::string&> PurchaseProductEvent;

 private:
  void SetupCurrentPopup(const IEventData& event) override;
};

class ProgressiveBetSelectorPopupController : public EventSubComponentManager<ProgressiveBetSelectorPopup> {
 public:
  ProgressiveBetSelectorPopupController() : EventSubComponentManager("progressive bet selector popup") {}

  /// With the bet stop. The popup then hides.
  Event<int> BetIndexSelectedEvent;

 private:
  void SetupCurrentPopup(const IEventData& event) override;
  void SelectionHandler(int betIndex);
};

}  // namespace Pelzo::Casino
