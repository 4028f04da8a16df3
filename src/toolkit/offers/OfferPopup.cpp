#include "toolkit/offers/OfferPopup.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(OfferPopup);

void OfferPopup::Describe(Description<OfferPopup>& d) {
  d.Base<PopupComponent>().Field("CountdownClock", &OfferPopup::CountdownClock);
}

void OfferPopup::StartCountdown(std::int64_t endTime) {
  if (CountdownClock) CountdownClock->CountDownTo(endTime);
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
