#include "host/network/link/KeepAlive.h"

namespace Pelzo {

void KeepAlive::BeginPinging(int interval) {
  pingInterval = interval;
  missedPings = 0;
  runner.Run(ticking, PingServer());
}

Routine KeepAlive::PingServer() {
  while (++missedPings <= MaxMissedPings) {
    PingEvent();
    co_await Seconds(pingInterval);
  }
  DeadEvent();
}

}  // namespace Pelzo
