#pragma once

#include "host/services/desktop/DesktopSocialNetwork.h"
#include "host/services/desktop/DesktopStore.h"
#include "host/services/platform/IAdvertisingIdSource.h"
#include "host/services/platform/IAttributionService.h"
#include "host/services/platform/IPushService.h"

namespace Pelzo {

/// Registers, and gets no notifications. A test clicks one by raising `NotificationClickedEvent`.
class DesktopPushService : public StandIn, public IPushService {
 public:
  static constexpr auto ObjectName = "DesktopPushService";

  ScriptedAnswer registration;
  bool allowed = true;
  int badge = 0;

  void Start() override;
  bool NotificationsAllowed() const override { return allowed; }
  void SetBadge(int count) override { badge = count; }
};

/// Knows of no campaign. A test opens a link by raising `AppOpenedEvent`.
class DesktopAttribution : public StandIn, public IAttributionService {
 public:
  static constexpr auto ObjectName = "DesktopAttribution";

  ScriptedAnswer conversion;
  std::string conversionData = "{}";

  void Start(const std::string& developerKey, const std::string& appId) override;
  std::string InstallId() const override { return SecureStore::Instance().LastingId("DesktopInstallId"); }
};

class DesktopAdvertisingId : public StandIn, public IAdvertisingIdSource {
 public:
  static constexpr auto ObjectName = "DesktopAdvertisingId";

  ScriptedAnswer request;

  void Request(Callback<const std::string&> done) override;
};

/// The stand-ins of the running application, for a test to script. Unscripted, each succeeds at once.
struct DesktopServices {
  DesktopSocialNetwork& social;
  DesktopStore& store;
  DesktopPushService& push;
  DesktopAttribution& attribution;
  DesktopAdvertisingId& advertisingId;
};

/// Provides a stand-in for every outside service. Call it once for each application, before the hub's `Init`.
DesktopServices ProvideDesktopServices();

}  // namespace Pelzo
