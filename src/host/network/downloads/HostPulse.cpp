#include "host/network/downloads/HostPulse.h"

#include "runtime/core/Clock.h"

namespace Pelzo {

void HostPulse::Restart() {
  bytes = 0;
  lastBeat = Time().Scaled();
}

void HostPulse::Note(std::size_t more) {
  // Far below the slowest real network, but what only drips in fails in the end.
  constexpr std::size_t Beat = 8 << 10;
  bytes += more;
  if (bytes >= Beat) Restart();
}

// The scaled clock leaves out how long a phone has slept.
bool HostPulse::HasStopped() const { return Time().Scaled() - lastBeat >= Patience; }

}  // namespace Pelzo
