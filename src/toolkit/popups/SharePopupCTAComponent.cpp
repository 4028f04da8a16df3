/*
 * Puts a link share in front of the base popup's call to action. A click subscribes to the share
 * proxy, starts the share and returns; the proxy's answer, or a click after the wait has run out,
 * then runs the base handler. The subscription itself marks a share as pending, so there is no
 * separate flag to keep in step.
 */
#include "toolkit/popups/SharePopupCTAComponent.h"

#include "host/errors/ErrorLogger.h"
#include "host/services/ExternalServicesManager.h"

namespace Pelzo {
namespace {

/// For so long, another click is taken for an impatient one.
constexpr float ShareSeconds = 5;

IShareProxy& Sharing() { return ExternalServicesManager::Instance().GetShareProxy(); }

}  // namespace

PELZO_REGISTER(SharePopupCTAComponent);

void SharePopupCTAComponent::Describe(Description<SharePopupCTAComponent>& d) {
  d.Base<PopupCTAComponent>().Field("ShareCheckbox", &SharePopupCTAComponent::ShareCheckbox);
}

void SharePopupCTAComponent::SetData(const Casino::IEventData& data) {
  ShareUrl = data.As<Casino::ShareableEventData>().ShareUrl;
}

void SharePopupCTAComponent::CTAClickHandler() {
  if (!WantsToShare()) return CompleteCallToAction();
  if (ShareUrl.empty()) return ErrorLogger::Log("Unable to find share url for " + Owner().Name());

  // A click while the first one still waits for its answer would post the link twice. Yet the answer may never come.
  const Callback<> shared = {this, &SharePopupCTAComponent::ContentSharedHandler};
  if (Sharing().ContentSharedEvent.Contains(shared)) {
    // The wait runs for 5 seconds from the share: a click after 3 seconds is ignored, one after 6
    // goes on without the answer.
    if (!patience.IsRunning()) CompleteCallToAction();
    return;
  }
  CancelAutoClose();
  patience = After(ShareSeconds, {});
  // Subscribed before the share starts, so that an answer given within the call is not missed.
  whileShown.Add(Sharing().ContentSharedEvent, shared);
  Sharing().ShareContent(ShareUrl);
}

void SharePopupCTAComponent::CompleteCallToAction() {
  Sharing().ContentSharedEvent -= {this, &SharePopupCTAComponent::ContentSharedHandler};
  PopupCTAComponent::CTAClickHandler();
}

void SharePopupCTAComponent::EnableStep() {
  PopupCTAComponent::EnableStep();
  ShowShareBox(true);
}

void SharePopupCTAComponent::ShowShareBox(bool shown) {
  if (ShareCheckbox) ShareCheckbox->Owner().SetActive(shown && Sharing().ShareEnabled());
}

bool SharePopupCTAComponent::WantsToShare() const {
  // A box that is ticked but hidden, as when sharing is disabled, does not count, and the click
  // goes straight to the base.
  return ShareCheckbox && ShareCheckbox->Owner().IsActiveInHierarchy() &&
         ShareCheckbox->State() == Checkbox::CheckState::On;
}

}  // namespace Pelzo
