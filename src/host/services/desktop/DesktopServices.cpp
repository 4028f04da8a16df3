#include "host/services/desktop/DesktopServices.h"

#include "runtime/core/Application.h"

namespace Pelzo {

void DesktopPushService::Start() {
  // The token is looked up when the answer falls due, not while `Start` runs.
  AnswerIfSuccessful(registration, [this] { RegisteredEvent(SecureStore::Instance().LastingId("DesktopPushToken")); });
}

void DesktopAttribution::Start(const std::string&, const std::string&) {
  AnswerIfSuccessful(conversion, [this] { ConversionDataEvent(conversionData); });
}

void DesktopAdvertisingId::Request(Callback<const std::string&> done) {
  AnswerIfSuccessful(request, [done] { done(SecureStore::Instance().LastingId("DesktopAdvertisingId")); });
}

DesktopServices ProvideDesktopServices() {
  return {.social = App().Provide<ISocialNetwork, DesktopSocialNetwork>(),
          .store = App().Provide<IPlatformStore, DesktopStore>(),
          .push = App().Provide<IPushService, DesktopPushService>(),
          .attribution = App().Provide<IAttributionService, DesktopAttribution>(),
          .advertisingId = App().Provide<IAdvertisingIdSource, DesktopAdvertisingId>()};
}

}  // namespace Pelzo
