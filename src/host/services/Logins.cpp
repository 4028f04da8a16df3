#include "host/services/Logins.h"

#include "host/network/messages/ServerCommands.h"
#include "host/services/AppsFlyerTrackerCallbacks.h"
#include "host/services/platform/IAdvertisingIdSource.h"
#include "host/services/platform/IAttributionService.h"
#include "runtime/device/SecureStore.h"
#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

constexpr auto SessionTokenKey = "PreviousSessionToken";
/// Present while the player must still be logged out of Facebook, which has not started since.
constexpr auto LogoutDueKey = "FacebookLogoutDue";
/// Present while the player connects their account with Facebook. Until the server has done so, Facebook may lead to
/// another. So they come back by their session, and connect once the server has taken that.
constexpr auto ConnectDueKey = "FacebookConnectDue";

}  // namespace

Logins::Logins(PlayerSession& session, FacebookProxy& facebook, PushNotificationProxy& push, PendingDeepLink& deepLink)
    : session(session), facebook(facebook), push(push), deepLink(deepLink) {
  session.link.SessionKeeper = this;
  session.link.ServerErrorEvent += {this, &Logins::ErrorHandler};
  session.LoginEvent += {this, &Logins::LoginHandler};
  facebook.LoggedInEvent += {this, &Logins::FacebookLoginHandler};
  facebook.LoginFailedEvent += {this, &Logins::StopWaitingForFacebook};
  facebook.InitializedEvent += {this, &Logins::FacebookStartedHandler};
  Instance<IAdvertisingIdSource>().Request({this, [this](const std::string& id) { advertisingIdentifier = id; }});
}

void Logins::AttemptAutoLogin() {
  untilFacebookStarts.Clear();
  // The link was renewed before the player's choice could be sent, and that still stands.
  if (!awaitedLogin.empty()) return;
  if (prefersGuest) return AutoLoginAttemptedEvent(false);
  if (!facebook.Initialized() && !facebook.Unavailable()) {
    untilFacebookStarts.Add(facebook.InitializedEvent, {this, &Logins::AttemptAutoLogin});
    untilFacebookStarts.Add(facebook.UnavailableEvent, {this, &Logins::AttemptAutoLogin});
    return;
  }

  const INetworkData request = AutomaticLoginRequest();
  if (facebook.LoggedIn()) {
    AutoLoginAttemptedEvent(true);
    FacebookPermissionsUpdatedEvent(facebook.Permissions());
    session.link.CallServer(request);
  } else {
    if (request) session.link.CallServer(request);
    AutoLoginAttemptedEvent(static_cast<bool>(request));
  }
}

void Logins::GuestLogin(bool trackDeferredDeepLink) {
  Choose(ServerCommands::LoginGuest);
  // Now, as the game may be closed before the server has let the guest in.
  LeaveFacebook();
  Send(GuestLoginRequest, trackDeferredDeepLink);
}

void Logins::FacebookLogin(bool updatePermissions, bool trackDeferredDeepLink) {
  ChooseFacebook();
  facebookTracksDeepLink = trackDeferredDeepLink;
  facebook.Login(updatePermissions);
}

void Logins::FacebookLoginWithPermissions(const IFacebookProxy::Names& permissions) {
  ChooseFacebook();
  facebook.LoginWithPermissions(permissions);
}

void Logins::StopWaitingForFacebook() {
  prefersGuest = true;
  if (awaitedLogin != ServerCommands::LoginFacebook) return;
  awaitedLogin = {};
  session.link.ChosenLogin = session.link.SentLogin;
}

void Logins::Choose(std::string_view login) {
  session.link.ChosenLogin = awaitedLogin = login;
  prefersGuest = login == ServerCommands::LoginGuest;
}

void Logins::ChooseFacebook() {
  Choose(ServerCommands::LoginFacebook);
  // A player of Facebook's own has nothing to connect. For one who is still connecting, this is set already.
  if (ServerRequest::AppToken() && facebook.Initialized() && !facebook.LoggedIn()) {
    SettingsStore::Instance().SetInt(ConnectDueKey, 1);
  }
}

std::optional<std::string> Logins::UserAccessToken() const {
  return facebook.LoggedIn() ? std::optional(facebook.UserAccessToken()) : std::nullopt;
}

INetworkData Logins::AutomaticLoginRequest() {
  deepLink.Fill();
  const auto lastSession = SecureStore::Instance().Get(SessionTokenKey);
  if (lastSession && (IsConnecting() || !facebook.LoggedIn())) return AutoLoginRequest(*lastSession, Details());
  if (facebook.LoggedIn()) return FacebookLoginRequest(facebook.UserAccessToken(), Details());
  return {};
}

LoginDetails Logins::Details() {
  return {.appsFlyerId = Instance<IAttributionService>().InstallId(),
          .advertisingId = advertisingIdentifier,
          .appLinkURL = deepLink.HandToLogin(),
          .pushToken = push.GetNotificationRegistrationToken(),
          .pushEnabled = push.AreNotificationsAllowed()};
}

void Logins::Send(RequestMaker makeRequest, bool awaitConversionData) {
  const auto sendWith = [this, makeRequest, login = awaitedLogin](const std::optional<std::string>& link) {
    deepLink.PutFirst(link);
    // The player may have chosen otherwise while the data was awaited.
    if (awaitedLogin != login) return;
    awaitedLogin = {};
    session.link.CallServer(makeRequest(Details()));
  };
  auto& attribution = AppsFlyerTrackerCallbacks::Instance();
  // If an earlier login took the data and then failed, the data is still the pending link.
  if (!awaitConversionData || attribution.IsSpent()) return sendWith(deepLink.Fill());
  attribution.ExtractConversionData({this, sendWith});
}

void Logins::FacebookLoginHandler(const std::string& accessToken, const IFacebookProxy::Names& permissions) {
  untilSessionIsBack.Clear();
  // The player did not wait for the network, and has chosen another way in since.
  if (session.link.ChosenLogin != ServerCommands::LoginFacebook) return facebook.Logout();
  // On a new socket, the server may still refuse the session that tells whose account this is.
  if (ServerRequest::AppToken() && !session.LoggedIn()) {
    const auto goOn = [=, this] { FacebookLoginHandler(accessToken, permissions); };
    return untilSessionIsBack.Add(session.AuthenticatedEvent, {this, goOn});
  }
  // At the load screen they have not waited for the automatic login, which must come first.
  if (IsConnecting() && !session.LoggedIn()) {
    awaitedLogin = {};
    return session.link.CallServer(AutomaticLoginRequest());
  }
  Send(std::bind_front(FacebookLoginRequest, accessToken), facebookTracksDeepLink);
  FacebookPermissionsUpdatedEvent(permissions);
}

void Logins::LoginHandler(const INetworkData& reply) {
  untilSessionIsBack.Clear();
  if (const auto token = reply.Try<std::string>("data.appToken")) SecureStore::Instance().Set(SessionTokenKey, *token);
  if (reply.Command() != ServerCommands::LoginAuto) {
    ForgetConnect();
  } else if (IsConnecting()) {
    // Facebook has answered behind the lost link, or before the game was closed.
    FacebookLogin(false, false);
  }
  if (IsOneOf(reply.Command(), ServerCommands::LoginsWithoutFacebook)) LeaveFacebook();
}

void Logins::FacebookStartedHandler() {
  if (SettingsStore::Instance().Has(LogoutDueKey)) LeaveFacebook();
  // Whoever was connecting has not come back from Facebook's window. The next to log in there may be somebody else.
  if (!facebook.LoggedIn()) ForgetConnect();
}

// The next start would take its player in place of the one who has just been chosen. Facebook may start only then, too.
void Logins::LeaveFacebook() {
  ForgetConnect();
  SettingsStore& settings = SettingsStore::Instance();
  if (!facebook.Initialized()) return settings.SetInt(LogoutDueKey, 1);
  settings.Delete(LogoutDueKey);
  if (facebook.LoggedIn()) facebook.Logout();
}

bool Logins::IsConnecting() const { return facebook.LoggedIn() && SettingsStore::Instance().Has(ConnectDueKey); }

void Logins::ForgetConnect() { SettingsStore::Instance().Delete(ConnectDueKey); }

void Logins::GiveUpConnecting() {
  ForgetConnect();
  facebook.Logout();
}

void Logins::ErrorHandler(const INetworkData& reply) {
  // Without their session, there is no telling whose account was to be connected.
  const bool isSessionGone = reply.Command() == ServerCommands::LoginAuto && IsConnecting();
  if (isSessionGone || reply.Command() == ServerCommands::LoginFacebook) GiveUpConnecting();
}

}  // namespace Pelzo
