#include "casino/settings/SettingsButtons.h"

#include "host/analytics/ClientAnalytics.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AddEmailButton);
PELZO_REGISTER(EnablePushNotificationsButton);
PELZO_REGISTER(FacebookButton);

void AddEmailButton::Describe(Description<AddEmailButton>& d) {
  d.Base<AnalyticButton>().Field("Enabled", &AddEmailButton::Enabled).Field("Disabled", &AddEmailButton::Disabled);
}

void AddEmailButton::Enable() {
  AnalyticButton::Enable();
  ShowState();
}

void AddEmailButton::Disable() {
  AnalyticButton::Disable();
  ShowState();
}

void AddEmailButton::ShowState() {
  Pelzo::SetActive(Enabled, EnabledState());
  Pelzo::SetActive(Disabled, !EnabledState());
}

void AlwaysOnButton::PointerClicked(const PointerState&) {
  SendClickAnalytic();
  ClickEvent();
}

void FacebookButton::Describe(Description<FacebookButton>& d) {
  d.Base<Pressable>()
      .Field("ConnectButton", &FacebookButton::ConnectButton, Required)
      .Field("RewardButton", &FacebookButton::RewardButton, Required);
}

void FacebookButton::SetState(bool alreadyMerged) {
  ConnectButton->SetActive(alreadyMerged);
  RewardButton->SetActive(!alreadyMerged);
  shownLook = alreadyMerged ? ConnectButton : RewardButton;
}

void FacebookButton::SendClickAnalytic() {
  if (auto* analytic = shownLook ? shownLook->Find<ClickAnalytic>() : GetClickAnalytic()) analytic->Send();
}

}  // namespace Pelzo::Casino
