#pragma once

#include "host/services/AppsFlyerTrackerCallbacks.h"
#include "host/services/PlayerSession.h"

namespace Pelzo {

/// Tells the server how long the conversion data took, counted from this timer's creation.
class AttributionTimer : public Tracked {
 public:
  AttributionTimer(PlayerSession& session, AppsFlyerTrackerCallbacks& attribution);

 private:
  void ConversionDataHandler();
  void Send();

  PlayerSession& session;
  double startedAt;
  int seconds = 0;
};

}  // namespace Pelzo
