#include "casino/hud/topbar/DealButton.h"

#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(DealButton);

void DealButton::Describe(Description<DealButton>& d) {
  d.Base<ImageButton>()
      .Field("TimedSkin", &DealButton::TimedSkin)
      .Field("OfferCountdownClock", &DealButton::OfferCountdownClock, Required);
}

DealButton::DealButton() {
  buttonSkins = {{DealButtonSkin::Untimed, &DefaultSkin}, {DealButtonSkin::Timed, &TimedSkin}};
}

void DealButton::SetButtonSkin(DealButtonSkin skin) {
  OfferCountdownClock->Owner().SetActive(skin == DealButtonSkin::Timed);
  ExtraSkinButton::SetButtonSkin(skin);
}

void DealButton::EnableStep() {
  whileEnabled.Add(OfferCountdownClock->TimeExpiredEvent, Relay(this, DealExpiredEvent));
  OfferCountdownClock->StartCountdown();
}

void DealButton::DisableStep() {
  ExtraSkinButton::DisableStep();
  if (OfferCountdownClock) OfferCountdownClock->StopCountdown();
}

}  // namespace Pelzo::Casino
