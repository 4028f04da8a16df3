#pragma once

#include <optional>

#include "host/settings/AppSettings.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Starts install attribution, and keeps the conversion data for the one login that waits for it.
class AppsFlyerTrackerCallbacks : public Component, public Singleton<AppsFlyerTrackerCallbacks> {
 public:
  static constexpr auto ObjectName = AppSettings::AppsFlyerCallbacksClassName;
  static constexpr float ConversionDataFailsafeDelay = 10;

  using ConversionDataCallback = Callback<const std::optional<std::string>&>;

  Event<const std::string&> ConversionDataReceived;
  /// The application was opened by a link.
  Event<const std::string&> OnAppOpenAttribution;

  void Start();
  /// Answers as soon as there is data, or without any after the fail-safe's delay. The data is handed over once, and a
  /// caller that waited before is dropped.
  void ExtractConversionData(ConversionDataCallback callback);
  /// The data has come and has been handed over, so another caller would wait in vain.
  bool IsSpent() const { return reported && !conversionData; }

 private:
  void ConversionDataHandler(const std::string& data);
  void HandOver();

  bool reported = false;
  std::optional<std::string> conversionData;
  ConversionDataCallback waitingCaller;
  RoutineHandle failSafe;
};

}  // namespace Pelzo
