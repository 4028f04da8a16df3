#include "casino/social/accounts/PrivacyPopup.h"

#include "model/events/AccountEvents.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PrivacyPopup);

void PrivacyPopup::Describe(Description<PrivacyPopup>& d) {
  d.Base<PopupCTAComponent>()
      .Field("privacyButton", &PrivacyPopup::privacyButton, Required)
      .Field("termsButton", &PrivacyPopup::termsButton, Required);
}

void PrivacyPopup::SetData(const IEventData& data) {
  const auto& event = data.As<TriggerPrivacyPopupEvent>();
  callbackId = event.CallbackId;
  privacyPolicyUrl = event.PrivacyPolicyUrl;
  termsOfServiceUrl = event.TermsOfServiceUrl;
}

void PrivacyPopup::EnableStep() {
  PopupCTAComponent::EnableStep();
  LinkOpener& links = LinkOpener::Instance();
  whileEnabled.Add(privacyButton->ClickEvent, {this, [this, &links] { links.OpenFromServer(privacyPolicyUrl); }});
  whileEnabled.Add(termsButton->ClickEvent, {this, [this, &links] { links.OpenFromServer(termsOfServiceUrl); }});
}

}  // namespace Pelzo::Casino
