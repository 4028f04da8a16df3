#pragma once

#include "host/services/AttributionTimer.h"
#include "host/services/EmailClientProxy.h"
#include "host/services/Logins.h"
#include "host/services/ReceiptCourier.h"
#include "host/services/SmsClientProxy.h"

namespace Pelzo {

/// The one entry to logins, Facebook, sharing, purchases, push notifications and the mail and SMS composers.
/// The interfaces of services/platform must be provided before `Init`, which must come before any login.
class ExternalServicesManager : public Component, public Singleton<ExternalServicesManager> {
 public:
  static constexpr auto ObjectName = "ExernalServicesManager";
  static constexpr float FacebookStartDelay = 2;

  /// Whether a login was sent; false when there was nothing to log in with.
  Event<bool> AutoLoginAttemptedEvent;
  Event<> FacebookLoginFailedEvent;
  Event<const std::vector<std::string>&> FacebookPermissionsUpdatedEvent;
  /// The product id and the error code.
  Event<const std::string&, const std::string&> PurchaseNotProcessedEvent;

  void Init();

  // Before `Init`, nobody is logged in to Facebook.
  IFacebookProxy& GetFacebookProxy() { return *facebook; }
  IShareProxy& GetShareProxy() { return *facebook; }

  /// Logs in with Facebook, or else with the stored session, once Facebook has started or has been given up on.
  void AttemptAutoLogin() { logins.value().AttemptAutoLogin(); }
  /// A login that tracks the deferred deep link first waits for conversion data that is still to come, for ten seconds
  /// at most.
  void GuestLogin(bool trackDeferredDeepLink) { logins.value().GuestLogin(trackDeferredDeepLink); }
  void FacebookLogin(bool updatePermissions, bool trackDeferredDeepLink);
  void FacebookLoginWithPermissions(const std::vector<std::string>& permissions);
  void StopWaitingForFacebook() { logins.value().StopWaitingForFacebook(); }
  void FacebookLogout() { facebook->Logout(); }
  void FacebookRedeemGiftCard() { facebook->RedeemGiftCard(); }

  void PurchaseProduct(const std::string& id, const std::string& storeId) { store.PurchaseProduct(id, storeId); }
  /// Tells the server, and opens the application's store page.
  void RateApp(int rating);

  // These three do nothing before the first login.
  void SendFeedback();
  void SendEmailInvites();
  void SendSmsInvites();

  void PushNotificationsInit() { push->Init(); }
  bool PushNotificationsAllowed() const { return push->AreNotificationsAllowed(); }
  bool PushNotificationsiOSPromptSeen() const { return push->HasiOSPromptBeenSeen(); }
  void PushNotificationsSetBadge(int count) { push->PushNotificationsSetBadge(count); }

 protected:
  void WakeStep() override;

 private:
  void InitLogins();
  void InitAttribution();
  void InitFacebook();
  void InitPushNotifications();
  void LoginHandler(const INetworkData& reply);
  void AppOpenAttributionHandler(const std::string& link);

  FacebookProxy* facebook = nullptr;
  PushNotificationProxy* push = nullptr;
  MobilePurchaseProxy store;

  // From `Init` on.
  std::optional<PlayerSession> session;
  std::optional<PendingDeepLink> deepLink;
  std::optional<Logins> logins;
  std::optional<ReceiptCourier> receipts;
  std::optional<AttributionTimer> attributionTimer;

  // From the first login on.
  std::optional<EmailClientProxy> emailClient;
  std::optional<SmsClientProxy> smsClient;
};

}  // namespace Pelzo
