#include "toolkit/popups/PopupCTACountdownComponent.h"

namespace Pelzo {

using Self = PopupCTACountdownComponent;

PELZO_REGISTER(PopupCTACountdownComponent);

void PopupCTACountdownComponent::Describe(Description<PopupCTACountdownComponent>& d) {
  d.Base<PopupCTAComponent>().Field("CountdownClock", &Self::CountdownClock, Required);
}

void PopupCTACountdownComponent::SetExpirationTime(std::int64_t timestamp) {
  CountdownClock->SetExpirationTime(timestamp);
  CountdownClock->StartCountdown();
}

void PopupCTACountdownComponent::EnableStep() {
  PopupCTAComponent::EnableStep();
  whileEnabled.Add(CountdownClock->TimeExpiredEvent, {this, &Self::CountdownClockTimeExpiredHandler});
}

void PopupCTACountdownComponent::DestroyStep() {
  PopupCTAComponent::DestroyStep();
  if (CountdownClock) CountdownClock->StopCountdown();
}

void PopupCTACountdownComponent::CountdownClockTimeExpiredHandler() {
  CountdownClock->TimeExpiredEvent -= {this, &Self::CountdownClockTimeExpiredHandler};
  CountdownExpiredEvent();
}

}  // namespace Pelzo
