#include "shell/screen/AppUpdateRequiredPopup.h"

#include "model/events/AccountEvents.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AppUpdateRequiredPopup);

void AppUpdateRequiredPopup::Describe(Description<AppUpdateRequiredPopup>& d) {
  d.Base<PopupCTAComponent>().Field("messageText", &AppUpdateRequiredPopup::messageText);
}

void AppUpdateRequiredPopup::SetData(const IEventData& eventData) {
  if (const auto* update = dynamic_cast<const NewClientVersionRequiredEvent*>(&eventData))
    actionUrl = update->ActionUrl;
}

void AppUpdateRequiredPopup::CTAClickHandler() {
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  LinkOpener::Instance().OpenFromServer(actionUrl);
}

}  // namespace Pelzo::Casino
