#include "host/services/AttributionTimer.h"

#include "host/analytics/AnalyticsManager.h"

namespace Pelzo {

AttributionTimer::AttributionTimer(PlayerSession& session, AppsFlyerTrackerCallbacks& attribution)
    : session(session), startedAt(Time().Real()) {
  attribution.ConversionDataReceived += {this, &AttributionTimer::ConversionDataHandler};
}

// What was measured before a login goes with every later one.
void AttributionTimer::ConversionDataHandler() {
  seconds = static_cast<int>(Time().Real() - startedAt);
  if (session.LoggedIn()) {
    Send();
  } else {
    session.LoginEvent.AddOnce({this, &AttributionTimer::Send});
  }
}

void AttributionTimer::Send() { AnalyticsManager::SendLoadIntervalEvent("appsflyer_respose_int", seconds); }

}  // namespace Pelzo
