#pragma once

#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo {

/// A call-to-action popup with a clock, for an offer that runs out.
class PopupCTACountdownComponent : public PopupCTAComponent {
 public:
  static void Describe(Description<PopupCTACountdownComponent>& d);

  Ref<Pelzo::CountdownClock> CountdownClock;

  /// Raised at most once between an enable and a disable. The popup stays up.
  Event<> CountdownExpiredEvent;

  /// Starts the clock towards a moment of the server's clock, in milliseconds.
  void SetExpirationTime(std::int64_t timestamp);

 protected:
  void EnableStep() override;
  void DestroyStep() override;

 private:
  void CountdownClockTimeExpiredHandler();
};

}  // namespace Pelzo
