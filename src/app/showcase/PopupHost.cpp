#include "app/showcase/PopupHost.h"

#include "model/ServerClock.h"
#include "runtime/Runtime.h"
#include "toolkit/popups/PopupCTACountdownComponent.h"
#include "toolkit/popups/SharePopupCTAComponent.h"

namespace Pelzo {

PELZO_REGISTER(PopupHost);

void PopupHost::SetupCurrentPopup(const Casino::IEventData& event) {
  const Object& popup = currentPopup->Owner();
  currentPopup->CloseClickEvent += {this, [this] { OutcomeEvent("It was closed"); }};
  if (auto* action = popup.Find<PopupCTAComponent>()) {
    action->CTAClickEvent += {this, [this] { Finish("Its call to action was answered"); }};
    action->SetData(event);
  }
  if (auto* offer = popup.Find<PopupCTACountdownComponent>()) {
    offer->CountdownExpiredEvent += {this, [this] { Finish("The offer has run out"); }};
    offer->SetExpirationTime(Casino::ServerClock::Instance().Now() + OfferSeconds * 1000);
  }
}

void PopupHost::LogError(const Casino::IEventData& event) {
  Log::Error("Expected a template with a popup on its root, but there is none at \"{}\".", event.Asset.Text);
}

void PopupHost::SubComponentShowingHandler() {
  // Only a player who is logged in is offered the box. Here it is always on show, and a share posts nothing.
  if (auto* share = currentPopup->Owner().Find<SharePopupCTAComponent>()) share->ShareCheckbox->Owner().SetActive(true);
  EventSubComponentManager::SubComponentShowingHandler();
}

void PopupHost::Finish(const std::string& outcome) {
  OutcomeEvent(outcome);
  Hide();
}

}  // namespace Pelzo
