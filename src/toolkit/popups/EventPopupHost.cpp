#include "toolkit/popups/EventPopupHost.h"

#include <fmt/format.h>

#include "host/errors/ErrorLogger.h"

namespace Pelzo {

void EventPopupHost::SetupCurrentPopup(const Casino::IEventData& eventData) {
  currentPopup->CTAClickEvent += {this, &EventPopupHost::AnswerAndHide};
  currentPopup->SetData(eventData);
}

void EventPopupHost::LogError(const Casino::IEventData& eventData) {
  ErrorLogger::Log(fmt::format("Unable to find {} asset {}", what, eventData.Asset.Text));
}

// The button still takes taps while its popup hides.
void EventPopupHost::AnswerAndHide() {
  if (!ShownOrShowing()) return;
  CTAClickHandler();
  Hide();
}

}  // namespace Pelzo
