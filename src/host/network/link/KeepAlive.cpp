#include "host/network/link/KeepAlive.h"

namespace Pelzo {

void KeepAlive::BeginPinging() {
  missedPings = 0;
  runner.Run(ticking, PingServer());
}

void KeepAlive::BeginPingingUrgently() {
  pingInterval = UrgentInterval;
  BeginPinging();
}

Routine KeepAlive::PingServer() {
  while (++missedPings <= MaxMissedPings) {
    PingEvent();
    co_await Seconds(pingInterval);
  }
  DeadEvent();
}

}  // namespace Pelzo
