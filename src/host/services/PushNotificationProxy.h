#pragma once

#include <optional>

#include "host/services/platform/IPushService.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Keeps what the push service reports: the registration token, and the payload of the notification last clicked.
class PushNotificationProxy : public Component {
 public:
  Event<const std::string&> AccessTokenReceived;
  Event<> NotificationClicked;
  /// Whether notifications are allowed, a moment after a registration.
  Event<bool> StateChangeSubmitted;

  void Init();
  void PushNotificationsSetBadge(int count);
  bool HasiOSPromptBeenSeen() const;
  bool AreNotificationsAllowed() const;
  const std::string& GetNotificationRegistrationToken() const { return registrationId; }

  /// The notification's user data, as JSON text.
  const std::optional<std::string>& GetPayloadData() const { return payloadData; }
  void ClearPayloadData() { payloadData.reset(); }

 private:
  void NotificationClickedHandler(const IPushService::UserData& userData);
  void RegistrationIdReceivedHandler(const std::string& token);
  void SubmitNotificationsState();

  bool initialized = false;
  std::string registrationId;
  std::optional<std::string> payloadData;
  std::optional<int> badgeCountBeforeInitialization;
  RoutineHandle stateSubmission;
};

}  // namespace Pelzo
