#include "toolkit/popups/PopupCTACountdownComponent.h"

namespace Pelzo {

PELZO_REGISTER(PopupCTACountdownComponent);

void PopupCTACountdownComponent::Describe(Description<PopupCTACountdownComponent>& d) {
  d.Base<PopupCTAComponent>().Field("CountdownClock", &PopupCTACountdownComponent::CountdownClock, Required);
}

void PopupCTACountdownComponent::SetExpirationTime(std::int64_t timestamp) { CountdownClock->CountDownTo(timestamp); }

void PopupCTACountdownComponent::EnableStep() {
  PopupCTAComponent::EnableStep();
  whileEnabled.Add(CountdownClock->TimeExpiredEvent,
                   {this, &PopupCTACountdownComponent::CountdownClockTimeExpiredHandler});
}

void PopupCTACountdownComponent::DestroyStep() {
  PopupCTAComponent::DestroyStep();
  if (CountdownClock) CountdownClock->StopCountdown();
}

void PopupCTACountdownComponent::CountdownClockTimeExpiredHandler() {
  CountdownClock->TimeExpiredEvent -= {this, &PopupCTACountdownComponent::CountdownClockTimeExpiredHandler};
  CountdownExpiredEvent();
}

}  // namespace Pelzo
