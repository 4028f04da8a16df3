#include "host/services/AppsFlyerTrackerCallbacks.h"

#include "host/services/platform/IAttributionService.h"
#include "runtime/base/Relay.h"

namespace Pelzo {

void AppsFlyerTrackerCallbacks::Start() {
  auto& service = Pelzo::Instance<IAttributionService>();
  service.ConversionDataEvent += {this, &AppsFlyerTrackerCallbacks::ConversionDataHandler};
  service.AppOpenedEvent += Relay(this, OnAppOpenAttribution);
  service.Start(AppSettings::Instance().AppsFlyerKey, AppSettings::Instance().AppId);
}

void AppsFlyerTrackerCallbacks::ExtractConversionData(ConversionDataCallback callback) {
  waitingCaller = std::move(callback);
  if (conversionData) return HandOver();
  failSafe.Stop();
  failSafe = After(ConversionDataFailsafeDelay, {this, &AppsFlyerTrackerCallbacks::HandOver});
}

void AppsFlyerTrackerCallbacks::ConversionDataHandler(const std::string& data) {
  reported = true;
  conversionData = data;
  if (waitingCaller) HandOver();
  ConversionDataReceived(data);
}

void AppsFlyerTrackerCallbacks::HandOver() {
  failSafe.Stop();
  waitingCaller.Take()(std::exchange(conversionData, std::nullopt));
}

}  // namespace Pelzo
