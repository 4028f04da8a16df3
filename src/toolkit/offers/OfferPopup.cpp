#include "toolkit/offers/OfferPopup.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(OfferPopup);

void OfferPopup::Describe(Description<OfferPopup>& d) {
  d.Base<PopupComponent>().Field("CountdownClock", &OfferPopup::CountdownClock).Field("Timer", &OfferPopup::Timer);
}

void OfferPopup::StartCountdown(std::optional<std::int64_t> endTime) {
  SetActive(Timer, endTime.has_value());
  if (!CountdownClock) return;
  if (endTime) return CountdownClock->CountDownTo(*endTime);
  CountdownClock->StopCountdown();
}

void OfferPopup::EnableStep() {
  PopupComponent::EnableStep();
  for (OfferView* offer : Owner().FindAllInChildren<OfferView>()) {
    whileEnabled.Add(offer->PurchaseEvent, {this, &OfferPopup::BuyHandler});
  }
  if (CountdownClock) whileEnabled.Add(CountdownClock->TimeExpiredEvent, {this, &OfferPopup::TimeExpiredEventHandler});
}

// A tap on a popup that is on its way out would buy what the player has just turned down.
void OfferPopup::BuyHandler(const std::string& id, const std::string& storeId) {
  if (!ShownOrShowing()) return;
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  PurchaseEvent(id, storeId);
}

}  // namespace Pelzo
