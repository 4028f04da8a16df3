#pragma once

#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/offers/OfferView.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo {

/// A popup that sells through the `OfferView`s on and below its object. It stays up while the purchase runs.
class OfferPopup : public PopupComponent {
 public:
  static void Describe(Description<OfferPopup>& d);

  PurchasePairEvent PurchaseEvent;

  /// Starts the clock, if the popup has one. When it runs out, the popup hides. An offer without an end shows no timer.
  void StartCountdown(std::optional<std::int64_t> endTime);

 protected:
  virtual void TimeExpiredEventHandler() { Hide(); }
  void EnableStep() override;

  Ref<Pelzo::CountdownClock> CountdownClock;

 private:
  void BuyHandler(const std::string& id, const std::string& storeId);

  /// What the clock stands on.
  Ref<Object> Timer;
};

}  // namespace Pelzo
