#include "casino/settings/SettingsPopup.h"

#include <array>
#include <functional>

#include "host/analytics/ClientAnalytics.h"
#include "host/errors/ErrorLogger.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/services/ExternalServicesManager.h"
#include "host/settings/AppSettings.h"
#include "model/utils/FacebookUtils.h"
#include "runtime/base/Relay.h"
#include "runtime/core/Application.h"
#include "runtime/device/LinkOpener.h"
#include "toolkit/controls/Tabs.h"

namespace Pelzo::Casino {

PELZO_REGISTER(SettingsPopup);

/// A button by its name in the template, and what a press does.
struct SettingsPopup::Action {
  const char* name;
  Button SettingsPopup::* button;
  std::function<void(SettingsPopup&)> run;
};

std::span<const SettingsPopup::Action> SettingsPopup::Actions() {
  using Self = SettingsPopup;
  const auto show = [](SettingsTab tab) { return [tab](Self& popup) { popup.SetTabState(tab); }; };
  const auto raise = [](Event<> Self::* event) { return [event](Self& popup) { (popup.*event)(); }; };
  const auto open = [](auto url) {
    return [url](Self&) { LinkOpener::Instance().Open(std::invoke(url, AppSettings::Instance())); };
  };
  static const Action actions[] = {
      {"contactTab", &Self::contactTab, show(SettingsTab::Contact)},
      {"settingsTab", &Self::settingsTab, show(SettingsTab::Settings)},
      {"socialTab", &Self::socialTab, show(SettingsTab::Social)},
      {"addEmailButton", &Self::addEmailButton, raise(&Self::AddEmailEvent)},
      {"updateEmailButton", &Self::updateEmailButton, raise(&Self::UpdateEmailEvent)},
      {"changePasswordButton", &Self::changePasswordButton, raise(&Self::UpdatePasswordEvent)},
      {"verifyEmailButton", &Self::verifyEmailButton, raise(&Self::VerifyEmailEvent)},
      {"switchAccountsButton", &Self::switchAccountsButton, raise(&Self::SwitchAccountsEvent)},
      {"facebookLogoutButton", &Self::facebookLogoutButton, raise(&Self::FacebookLogoutEvent)},
      {"inviteEmailButton", &Self::inviteEmailButton, raise(&Self::InviteFriendsEmailEvent)},
      {"inviteFacebookButton", &Self::inviteFacebookButton, raise(&Self::InviteFriendsFacebookEvent)},
      {"inviteSmsButton", &Self::inviteSmsButton, raise(&Self::InviteFriendsSmsEvent)},
      {"shareButton", &Self::shareButton, raise(&Self::ShareGameEvent)},
      {"contactUsButton", &Self::contactUsButton, raise(&Self::ContactUsEvent)},
      {"enablePushNotificationsButton", &Self::enablePushNotificationsButton,
       raise(&Self::EnablePushNotificaitonsEvent)},
      {"aboutButton", &Self::aboutButton, open(&AppSettings::AboutPageUrl)},
      {"privacyPolicyButton", &Self::privacyPolicyButton, open(&AppSettings::PrivacyPageUrl)},
      {"termsOfServiceButton", &Self::termsOfServiceButton, open(&AppSettings::TermsOfServicePageUrl)},
      {"instagramButton", &Self::instagramButton, open(&AppSettings::InstagramPageUrl)},
      {"twitterButton", &Self::twitterButton, open(&AppSettings::TwitterPageUrl)},
      {"youtubeButton", &Self::youtubeButton, open(&AppSettings::YoutubePageUrl)},
      {"fanpageButton", &Self::fanpageButton, &Self::OpenFanPage},
      {"fanpageContactButton", &Self::fanpageContactButton, &Self::OpenFanPage},
      {"facebookButton", &Self::facebookButton, &Self::OpenFanPage},
  };
  return actions;
}

void SettingsPopup::Describe(Description<SettingsPopup>& d) {
  using Self = SettingsPopup;
  d.Base<PopupComponent>()
      .Field("contactContainer", &Self::contactContainer, Required)
      .Field("settingsContainer", &Self::settingsContainer, Required)
      .Field("socialContainer", &Self::socialContainer, Required)
      .Field("facebookConnectButton", &Self::facebookConnectButton, Required)
      .Field("playerIDText", &Self::playerIDText, Required)
      .Field("inviteRewardTextField", &Self::inviteRewardTextField);
  for (const Action& action : Actions()) d.Field(action.name, action.button, Required);
}

void SettingsPopup::UpdateData(const INetworkData& message) {
  static const CommandTable<SettingsPopup> commands{
      {ServerCommands::Logins, &SettingsPopup::LoginHandler},
      {ServerCommands::AddEmail, &SettingsPopup::EmailAddedHandler},
      {ServerEvents::EmailVerified, &SettingsPopup::EmailVerifiedHandler},
  };
  const auto inviteBonus = message.Try<std::int64_t>("data.player.nextLevel.inviteBonus");
  if (inviteBonus) inviteRewardTextField.SetCoins(*inviteBonus);
  commands.Dispatch(*this, message);
}

void SettingsPopup::SetTabState(SettingsTab tab) {
  constexpr std::array Names{"Contact", "Settings", "Social"};
  const auto index = static_cast<std::size_t>(tab);
  if (index >= Names.size()) return ErrorLogger::Log("Invalid Tab set.");

  const std::string name = AnalyticsManager::FormatNameString(Names[index]);
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Description = name;
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->Description = name;
  ShowTab({{contactTab.Get(), *contactContainer},
           {settingsTab.Get(), *settingsContainer},
           {socialTab.Get(), *socialContainer}},
          static_cast<int>(index));
  if (tab == SettingsTab::Settings) UpdateNotificationButton();
}

void SettingsPopup::HandleFacebookLoggedOut() {
  facebookConnected = false;
  UpdateAccountButtons();
}

void SettingsPopup::Hide() {
  UpdatePNButtonRoutineRef.Stop();
  PopupComponent::Hide();
}

void SettingsPopup::EnableStep() {
  PopupComponent::EnableStep();
  for (const Action& action : Actions()) {
    whileEnabled.Add((this->*action.button)->ClickEvent, {this, [this, &action] { action.run(*this); }});
  }
  whileEnabled.Add(facebookConnectButton->ClickEvent, Relay(this, FacebookConnectEvent));
  whileEnabled.Add(App().FocusChangedEvent, {this, &SettingsPopup::FocusHandler});
}

void SettingsPopup::LoginHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  alreadyMerged = data.Bool("player.alreadyMerged");
  emailAdded = !data.Text("player.loginEmail").empty();
  data.Read("emailVerified", emailVerified);
  facebookConnected = message.Command() == ServerCommands::LoginFacebook;
  UpdateAccountButtons();
  if (!data.At("player.nextLevel.inviteBonus")) inviteRewardTextField.Clear();
  playerIDText->SetText(data.Text("player.accountId"));
}

void SettingsPopup::EmailAddedHandler(const INetworkData& message) {
  emailAdded = !message.At("data.email").IsNull();
  emailVerified = false;
  UpdateAccountButtons();
}

void SettingsPopup::EmailVerifiedHandler(const INetworkData& message) {
  const std::string result = message.Text("data.type");
  if (result == "Verified" || result == "AlreadyVerified") emailAdded = emailVerified = true;
  UpdateAccountButtons();
}

// The player may come back from allowing notifications, which the system reports a moment later.
void SettingsPopup::FocusHandler(bool hasFocus) {
  if (!hasFocus) return;
  UpdatePNButtonRoutineRef.Stop();
  UpdatePNButtonRoutineRef = After(0.1f, {this, &SettingsPopup::UpdateNotificationButton});
}

void SettingsPopup::OpenFanPage() { Run(FacebookUtils::Instance().OpenFanPage()); }

void SettingsPopup::UpdateAccountButtons() {
  facebookConnectButton->SetActive(!facebookConnected);
  facebookConnectButton->SetState(alreadyMerged);
  facebookLogoutButton->SetActive(facebookConnected);
  facebookLogoutButton->SetEnabledState(facebookConnected);
  switchAccountsButton->SetEnabledState(!facebookConnected);
  shareButton->SetEnabledState(facebookConnected);
  inviteFacebookButton->SetEnabledState(facebookConnected);

  addEmailButton->SetActive(!emailAdded);
  addEmailButton->SetEnabledState(!emailAdded);
  updateEmailButton->SetActive(emailAdded);
  verifyEmailButton->SetActive(emailAdded && !emailVerified);
  changePasswordButton->SetEnabledState(emailAdded);
}

void SettingsPopup::UpdateNotificationButton() {
  enablePushNotificationsButton->SetActive(!ExternalServicesManager::Instance().PushNotificationsAllowed());
}

}  // namespace Pelzo::Casino
