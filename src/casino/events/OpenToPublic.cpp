#include "casino/events/OpenToPublic.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(OpenToPublicSingle);
PELZO_REGISTER(OpenToPublicMultiple);

void OpenToPublicBase::Describe(Description<OpenToPublicBase>& d) {
  d.Base<PopupComponent>().Field("actionButton", &OpenToPublicBase::actionButton, Required);
}

void OpenToPublicBase::EnableStep() {
  PopupComponent::EnableStep();
  whileEnabled.Add(actionButton->ClickEvent, {this, &OpenToPublicBase::ActionClickHandler});
}

void OpenToPublicSingle::SetData(const OpenToPublicEvent& event) {
  machineId = event.machines.empty() ? "" : event.machines.front();
}

void OpenToPublicSingle::ActionClickHandler() {
  if (machineId.empty()) return OKEvent();
  PlayNowEvent(machineId);
}

void OpenToPublicController::SetupCurrentPopup(const IEventData& event) {
  currentPopup->PlayNowEvent += Relay(this, PlaySlotEvent);
  currentPopup->OKEvent += {this, &OpenToPublicController::Hide};
  currentPopup->SetData(event.As<OpenToPublicEvent>());
}

}  // namespace Pelzo::Casino
