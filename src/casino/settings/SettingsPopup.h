#pragma once

#include <span>

#include "casino/lobby/ViewRoles.h"
#include "casino/settings/SettingsButtons.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/controls/InputField.h"
#include "toolkit/popups/PopupComponent.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// The three tabs for the player's account, their friends and their questions. It shows the buttons that fit the kind
/// of account that last logged in. Each opens a link or raises an event; it sends no request.
class SettingsPopup : public PopupComponent, public IDataUpdate, public ISettingsPopup, public IPlayerKeeper {
 public:
  static void Describe(Description<SettingsPopup>& d);

  Event<> AddEmailEvent;
  Event<> UpdateEmailEvent;
  Event<> UpdatePasswordEvent;
  Event<> VerifyEmailEvent;
  Event<> SwitchAccountsEvent;
  Event<> FacebookConnectEvent;
  Event<> FacebookLogoutEvent;
  Event<> InviteFriendsEmailEvent;
  Event<> InviteFriendsFacebookEvent;
  Event<> InviteFriendsSmsEvent;
  Event<> ShareGameEvent;
  Event<> ContactUsEvent;
  Event<> EnablePushNotificaitonsEvent;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { emailVerified = false; }
  void SetTabState(SettingsTab tab) override;
  void HandleFacebookLoggedOut();
  void Hide() override;

 protected:
  void EnableStep() override;

 private:
  using Button = Ref<Pressable>;
  struct Action;

  static std::span<const Action> Actions();
  void LoginHandler(const INetworkData& message);
  void EmailAddedHandler(const INetworkData& message);
  void EmailVerifiedHandler(const INetworkData& message);
  void FocusHandler(bool hasFocus);
  void OpenFanPage();
  void UpdateAccountButtons();
  void UpdateNotificationButton();

  Ref<Object> contactContainer, settingsContainer, socialContainer;
  Button contactTab, settingsTab, socialTab;

  Button addEmailButton, updateEmailButton, verifyEmailButton, changePasswordButton, switchAccountsButton;
  Button enablePushNotificationsButton, facebookLogoutButton, fanpageButton;
  Ref<FacebookButton> facebookConnectButton;
  Ref<InputField> playerIDText;

  Button inviteEmailButton, inviteFacebookButton, inviteSmsButton, shareButton;
  Button facebookButton, twitterButton, youtubeButton, instagramButton;
  PatternText inviteRewardTextField;

  Button contactUsButton, fanpageContactButton, termsOfServiceButton, privacyPolicyButton, aboutButton;

  bool alreadyMerged = false;
  bool emailAdded = false;
  bool emailVerified = false;
  bool facebookConnected = false;
  RoutineHandle UpdatePNButtonRoutineRef;
};

}  // namespace Pelzo::Casino
