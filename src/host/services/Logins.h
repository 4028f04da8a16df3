#pragma once

#include "host/network/link/ISessionKeeper.h"
#include "host/services/FacebookProxy.h"
#include "host/services/PendingDeepLink.h"
#include "host/services/ServiceRequests.h"

namespace Pelzo {

/// Sends the automatic, guest and Facebook logins, and keeps the session token of the last one.
class Logins : public ISessionKeeper, public Tracked {
 public:
  Logins(PlayerSession& session, FacebookProxy& facebook, PushNotificationProxy& push, PendingDeepLink& deepLink);

  Event<bool> AutoLoginAttemptedEvent;
  Event<const IFacebookProxy::Names&> FacebookPermissionsUpdatedEvent;

  void AttemptAutoLogin();
  void GuestLogin(bool trackDeferredDeepLink);
  void FacebookLogin(bool updatePermissions, bool trackDeferredDeepLink);
  void FacebookLoginWithPermissions(const IFacebookProxy::Names& permissions);
  /// The player would rather be a guest. If Facebook lets them in after this, nothing comes of it. The login that the
  /// server was asked for last counts again.
  void StopWaitingForFacebook();

  std::optional<std::string> UserAccessToken() const override;
  /// By Facebook while the player is logged in there and connected, else by the last session, or absent.
  INetworkData AutomaticLoginRequest() override;

 private:
  using RequestMaker = std::function<ServerRequest(const LoginDetails&)>;

  void Choose(std::string_view login);
  void ChooseFacebook();
  LoginDetails Details();
  void Send(RequestMaker makeRequest, bool awaitConversionData);
  void FacebookLoginHandler(const std::string& accessToken, const IFacebookProxy::Names& permissions);
  void LoginHandler(const INetworkData& reply);
  void FacebookStartedHandler();
  void LeaveFacebook();
  /// Facebook has let the player in, and the server has not connected their account yet.
  bool IsConnecting() const;
  void ForgetConnect();
  void GiveUpConnecting();
  void ErrorHandler(const INetworkData& reply);

  PlayerSession& session;
  FacebookProxy& facebook;
  PushNotificationProxy& push;
  PendingDeepLink& deepLink;
  Subscriptions untilFacebookStarts;
  Subscriptions untilSessionIsBack;
  std::optional<std::string> advertisingIdentifier;
  bool facebookTracksDeepLink = false;
  /// The command of a login that the player has chosen, and that the server was not asked for yet.
  std::string_view awaitedLogin;
  /// Until the player chooses Facebook, a lost login is theirs to make again. An automatic one might connect the
  /// guest's account with whoever has used Facebook here before.
  bool prefersGuest = false;
};

}  // namespace Pelzo
