#pragma once

#include <map>
#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The platform's push notifications.
class IPushService {
 public:
  using UserData = std::map<std::string, std::string>;

  virtual ~IPushService() = default;

  /// With the registration token.
  Event<const std::string&> RegisteredEvent;
  Event<const UserData&> NotificationClickedEvent;

  /// Registers for notifications, and leaves their display to the system.
  virtual void Start() = 0;
  virtual bool NotificationsAllowed() const = 0;
  virtual void SetBadge(int count) = 0;
};

}  // namespace Pelzo
