#include "host/services/Logins.h"

#include "host/services/AppsFlyerTrackerCallbacks.h"
#include "host/services/platform/IAdvertisingIdSource.h"
#include "host/services/platform/IAttributionService.h"
#include "runtime/device/SecureStore.h"

namespace Pelzo {
namespace {

constexpr auto SessionTokenKey = "PreviousSessionToken";

}  // namespace

Logins::Logins(PlayerSession& session, FacebookProxy& facebook, PushNotificationProxy& push, PendingDeepLink& deepLink)
    : session(session), facebook(facebook), push(push), deepLink(deepLink) {
  session.link.SessionKeeper = this;
  session.link.ServerErrorEvent += {this, &Logins::ErrorHandler};
  session.LoginEvent += {this, &Logins::LoginHandler};
  facebook.LoggedInEvent += {this, &Logins::FacebookLoginHandler};
  Instance<IAdvertisingIdSource>().Request({this, [this](const std::string& id) { advertisingIdentifier = id; }});
}

void Logins::AttemptAutoLogin() {
  untilFacebookStarts.Clear();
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

void Logins::GuestLogin(bool trackDeferredDeepLink) { Send(GuestLoginRequest, trackDeferredDeepLink); }

void Logins::FacebookLogin(bool updatePermissions, bool trackDeferredDeepLink) {
  facebookTracksDeepLink = trackDeferredDeepLink;
  facebook.Login(updatePermissions);
}

std::optional<std::string> Logins::UserAccessToken() const {
  return facebook.LoggedIn() ? std::optional(facebook.UserAccessToken()) : std::nullopt;
}

INetworkData Logins::AutomaticLoginRequest() {
  if (const auto accessToken = UserAccessToken()) {
    return FacebookLoginRequest(*accessToken, Details(deepLink.Fill()));
  }
  if (const auto sessionToken = SecureStore::Instance().Get(SessionTokenKey)) {
    return AutoLoginRequest(*sessionToken, Details(deepLink.Fill()));
  }
  return {};
}

LoginDetails Logins::Details(std::optional<std::string> link) const {
  return {.appsFlyerId = Instance<IAttributionService>().InstallId(),
          .advertisingId = advertisingIdentifier,
          .appLinkURL = std::move(link),
          .pushToken = push.GetNotificationRegistrationToken(),
          .pushEnabled = push.AreNotificationsAllowed()};
}

void Logins::Send(RequestMaker makeRequest, bool awaitConversionData) {
  const auto sendWith = [this, makeRequest](const std::optional<std::string>& link) {
    deepLink.Replace(link);
    session.link.CallServer(makeRequest(Details(link)));
  };
  if (!awaitConversionData) return sendWith(deepLink.Fill());
  AppsFlyerTrackerCallbacks::Instance().ExtractConversionData({this, sendWith});
}

void Logins::FacebookLoginHandler(const std::string& accessToken, const IFacebookProxy::Names& permissions) {
  Send(std::bind_front(FacebookLoginRequest, accessToken), facebookTracksDeepLink);
  FacebookPermissionsUpdatedEvent(permissions);
}

void Logins::LoginHandler(const INetworkData& reply) {
  if (const auto token = reply.Try<std::string>("data.appToken")) SecureStore::Instance().Set(SessionTokenKey, *token);
}

void Logins::ErrorHandler(const INetworkData& reply) {
  if (reply.Command() == ServerCommands::LoginFacebook) facebook.Logout();
}

}  // namespace Pelzo
