#pragma once

#include <cstdint>

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"
#include "toolkit/clocks/CountdownClock.h"

namespace Pelzo::Casino {

enum class DealButtonSkin { Untimed, Timed };

/// The top bar's way to the current deal, with the time that is left of one that ends.
class DealButton : public ExtraSkinButton<ImageButton, DealButtonSkin> {
 public:
  static void Describe(Description<DealButton>& d);
  DealButton();

  ButtonSkin TimedSkin;
  Ref<CountdownClock> OfferCountdownClock;
  Event<> DealExpiredEvent;

  /// Only `Timed` shows the clock.
  void SetButtonSkin(DealButtonSkin skin) override;
  /// In milliseconds of the server's clock.
  void SetCountdownExpiration(std::int64_t endTime) { OfferCountdownClock->SetExpirationTime(endTime); }

 protected:
  void EnableStep() override;
  void DisableStep() override;
};

}  // namespace Pelzo::Casino
