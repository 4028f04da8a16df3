#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo {

void EventPopupHost::SetupCurrentPopup(const Casino::IEventData& eventData) {
  currentPopup->CTAClickEvent += {this, &EventPopupHost::AnswerAndHide};
  currentPopup->SetData(eventData);
}

// The button still takes taps while its popup hides.
void EventPopupHost::AnswerAndHide() {
  if (!ShownOrShowing()) return;
  CTAClickHandler();
  Hide();
}

}  // namespace Pelzo
