#include "host/services/ExternalServicesManager.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/base/Relay.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo {
namespace {

void Send(const ServerRequest& request) { NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(request); }

/// A handler that sends the request made of its event's arguments.
auto Sending(auto makeRequest) {
  return [makeRequest](const std::string& requestId, const IFacebookProxy::Names& ids) {
    Send(makeRequest(requestId, ids));
  };
}

}  // namespace

void ExternalServicesManager::WakeStep() {
  facebook = &Owner().Add<FacebookProxy>();
  push = &Owner().Add<PushNotificationProxy>();
  facebook->LoginFailedEvent += Relay(this, FacebookLoginFailedEvent);
  store.PurchaseFailedEvent += Relay(this, PurchaseNotProcessedEvent);
}

void ExternalServicesManager::Init() {
  if (session) return;
  session.emplace(NetworkManager::SelectProxy(ServerProxy::RGS));
  receipts.emplace(*this, *session, store);
  InitLogins();
  InitFacebook();
  InitAttribution();
  InitPushNotifications();
}

void ExternalServicesManager::InitLogins() {
  deepLink.emplace(*session, *push);
  logins.emplace(*session, *facebook, *push, *deepLink);
  logins->AutoLoginAttemptedEvent += Relay(this, AutoLoginAttemptedEvent);
  logins->FacebookPermissionsUpdatedEvent += Relay(this, FacebookPermissionsUpdatedEvent);
  session->LoginEvent += {this, &ExternalServicesManager::LoginHandler};
}

void ExternalServicesManager::InitFacebook() {
  facebook->GiftsSentEvent += {this, Sending(SendGiftsRequest)};
  facebook->HelpRequestsSentEvent += {this, Sending(AskForHelpRequest)};
  facebook->InvitesSentEvent += {this, Sending(SendInvitesRequest)};
  session->link.PlayerChangedEvent += {facebook, &FacebookProxy::ForgetPlayer};
  After(FacebookStartDelay, {facebook, &FacebookProxy::Init});
}

void ExternalServicesManager::InitAttribution() {
  auto& attribution = AppsFlyerTrackerCallbacks::Instance();
  attributionTimer.emplace(*session, attribution);
  attribution.OnAppOpenAttribution += {this, &ExternalServicesManager::AppOpenAttributionHandler};
  attribution.Start();
}

// While logged out there is nothing to report, as the next login carries both.
void ExternalServicesManager::InitPushNotifications() {
  push->AccessTokenReceived +=
      {this, [this](const std::string& token) { session->SendIfLoggedIn(SubmitNotificationsAccessToken(token)); }};
  push->StateChangeSubmitted +=
      {this, [this](bool enabled) { session->SendIfLoggedIn(SubmitNotificationsState(enabled)); }};
  push->Init();
}

void ExternalServicesManager::FacebookLogin(bool updatePermissions, bool trackDeferredDeepLink) {
  logins.value().FacebookLogin(updatePermissions, trackDeferredDeepLink);
}

void ExternalServicesManager::FacebookLoginWithPermissions(const std::vector<std::string>& permissions) {
  logins.value().FacebookLoginWithPermissions(permissions);
}

void ExternalServicesManager::RateApp(int rating) {
  Send(RateAppRequest(rating));
  LinkOpener::Instance().Open("market://details?id=" + AppSettings::Instance().AppId);
}

void ExternalServicesManager::SendFeedback() {
  if (emailClient) emailClient->SendFeedback();
}

void ExternalServicesManager::SendEmailInvites() {
  if (emailClient) emailClient->SendInvites();
}

void ExternalServicesManager::SendSmsInvites() {
  if (smsClient) smsClient->SendInvites();
}

void ExternalServicesManager::LoginHandler(const INetworkData& reply) {
  const INetworkData data = reply["data"];
  if (reply.Command() == ServerCommands::LoginFacebook) {
    facebook->SetPendingInvites(data.List<std::string>("gifting.pendingInvites"));
  }
  facebook->SetStringConstants(data["stringConstants"]);
  emailClient.emplace(data);
  smsClient.emplace(data);
  store.Init(data["inventory"]);
}

void ExternalServicesManager::AppOpenAttributionHandler(const std::string& link) {
  deepLink->Replace(link);
  deepLink->Post();
  if (!facebook->Initialized()) facebook->Init();
}

}  // namespace Pelzo
