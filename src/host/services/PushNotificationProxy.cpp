#include "host/services/PushNotificationProxy.h"

#include "host/network/messages/NetworkData.h"
#include "host/network/messages/NetworkUtils.h"
#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

constexpr auto PromptSeenKey = "iOSPromptProjected";
constexpr float StateSubmissionDelay = 0.1f;

IPushService& Service() { return Instance<IPushService>(); }

std::string DictionaryToJSON(const IPushService::UserData& dictionary) {
  std::vector<INetworkData> members;
  for (const auto& [key, value] : dictionary) members.push_back(StringData(key, value));
  return NetworkUtils::TransformRequestData(ObjectData("", std::move(members)));
}

}  // namespace

void PushNotificationProxy::Init() {
  if (std::exchange(initialized, true)) return;
  Service().NotificationClickedEvent += {this, &PushNotificationProxy::NotificationClickedHandler};
  Service().RegisteredEvent += {this, &PushNotificationProxy::RegistrationIdReceivedHandler};
  Service().Start();
  SettingsStore::Instance().SetInt(PromptSeenKey, 1);
  if (badgeCountBeforeInitialization) Service().SetBadge(*badgeCountBeforeInitialization);
}

void PushNotificationProxy::PushNotificationsSetBadge(int count) {
  if (initialized) return Service().SetBadge(count);
  badgeCountBeforeInitialization = count;
}

bool PushNotificationProxy::HasiOSPromptBeenSeen() const { return SettingsStore::Instance().Has(PromptSeenKey); }

bool PushNotificationProxy::AreNotificationsAllowed() const { return Service().NotificationsAllowed(); }

void PushNotificationProxy::NotificationClickedHandler(const IPushService::UserData& userData) {
  payloadData = DictionaryToJSON(userData);
  NotificationClicked();
}

void PushNotificationProxy::RegistrationIdReceivedHandler(const std::string& token) {
  registrationId = token;
  AccessTokenReceived(token);
  stateSubmission.Stop();
  stateSubmission = After(StateSubmissionDelay, {this, &PushNotificationProxy::SubmitNotificationsState});
}

void PushNotificationProxy::SubmitNotificationsState() { StateChangeSubmitted(AreNotificationsAllowed()); }

}  // namespace Pelzo
