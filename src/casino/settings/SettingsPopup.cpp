#include "casino/settings/SettingsPopup.h"

#include <array>
#include <utility>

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

void SettingsPopup::Describe(Description<SettingsPopup>& d) {
  using Self = SettingsPopup;
  d.Base<PopupComponent>()
      .Field("contactContainer", &Self::contactContainer, Required)
      .Field("settingsContainer", &Self::settingsContainer, Required)
      .Field("socialContainer", &Self::socialContainer, Required)
      .Field("contactTab", &Self::contactTab, Required)
      .Field("settingsTab", &Self::settingsTab, Required)
      .Field("socialTab", &Self::socialTab, Required)
      .Field("addEmailButton", &Self::addEmailButton, Required)
      .Field("updateEmailButton", &Self::updateEmailButton, Required)
      .Field("verifyEmailButton", &Self::verifyEmailButton, Required)
      .Field("changePasswordButton", &Self::changePasswordButton, Required)
      .Field("switchAccountsButton", &Self::switchAccountsButton, Required)
      .Field("enablePushNotificationsButton", &Self::enablePushNotificationsButton, Required)
      .Field("facebookConnectButton", &Self::facebookConnectButton, Required)
      .Field("facebookLogoutButton", &Self::facebookLogoutButton, Required)
      .Field("fanpageButton", &Self::fanpageButton, Required)
      .Field("playerIDText", &Self::playerIDText, Required)
      .Field("inviteEmailButton", &Self::inviteEmailButton, Required)
      .Field("inviteFacebookButton", &Self::inviteFacebookButton, Required)
      .Field("inviteSmsButton", &Self::inviteSmsButton, Required)
      .Field("shareButton", &Self::shareButton, Required)
      .Field("facebookButton", &Self::facebookButton, Required)
      .Field("twitterButton", &Self::twitterButton, Required)
      .Field("youtubeButton", &Self::youtubeButton, Required)
      .Field("instagramButton", &Self::instagramButton, Required)
      .Field("inviteRewardTextField", &Self::inviteRewardTextField)
      .Field("contactUsButton", &Self::contactUsButton, Required)
      .Field("fanpageContactButton", &Self::fanpageContactButton, Required)
      .Field("termsOfServiceButton", &Self::termsOfServiceButton, Required)
      .Field("privacyPolicyButton", &Self::privacyPolicyButton, Required)
      .Field("aboutButton", &Self::aboutButton, Required);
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
  ListenToTabs();
  ListenToActions();
  ListenToLinks();
  whileEnabled.Add(App().FocusChangedEvent, {this, &SettingsPopup::FocusHandler});
}

void SettingsPopup::ListenToTabs() {
  using enum SettingsTab;
  for (const auto& each : {std::pair{contactTab, Contact}, {settingsTab, Settings}, {socialTab, Social}}) {
    whileEnabled.Add(each.first->ClickEvent, {this, [this, tab = each.second] { SetTabState(tab); }});
  }
}

void SettingsPopup::ListenToActions() {
  const std::pair<Button, Event<>&> actions[] = {
      {addEmailButton, AddEmailEvent},
      {updateEmailButton, UpdateEmailEvent},
      {changePasswordButton, UpdatePasswordEvent},
      {verifyEmailButton, VerifyEmailEvent},
      {switchAccountsButton, SwitchAccountsEvent},
      {facebookConnectButton, FacebookConnectEvent},
      {facebookLogoutButton, FacebookLogoutEvent},
      {inviteEmailButton, InviteFriendsEmailEvent},
      {inviteFacebookButton, InviteFriendsFacebookEvent},
      {inviteSmsButton, InviteFriendsSmsEvent},
      {shareButton, ShareGameEvent},
      {contactUsButton, ContactUsEvent},
      {enablePushNotificationsButton, EnablePushNotificaitonsEvent},
  };
  for (const auto& [button, event] : actions) whileEnabled.Add(button->ClickEvent, Relay(this, event));
}

void SettingsPopup::ListenToLinks() {
  const AppSettings& settings = AppSettings::Instance();
  const std::pair<Button, std::string> links[] = {
      {aboutButton, settings.AboutPageUrl},
      {privacyPolicyButton, settings.PrivacyPageUrl()},
      {termsOfServiceButton, settings.TermsOfServicePageUrl()},
      {instagramButton, settings.InstagramPageUrl()},
      {twitterButton, settings.TwitterPageUrl()},
      {youtubeButton, settings.YoutubePageUrl()},
  };
  for (const auto& link : links) {
    whileEnabled.Add(link.first->ClickEvent, {this, [url = link.second] { LinkOpener::Instance().Open(url); }});
  }
  for (const Button& button : {fanpageButton, fanpageContactButton, facebookButton}) {
    whileEnabled.Add(button->ClickEvent, {this, [this] { Run(FacebookUtils::Instance().OpenFanPage()); }});
  }
}

void SettingsPopup::LoginHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  alreadyMerged = data.Bool("player.alreadyMerged");
  emailAdded = !data.At("player.loginEmail").IsNull();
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
