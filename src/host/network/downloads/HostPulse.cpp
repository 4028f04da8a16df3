#include "host/network/downloads/HostPulse.h"

#include "host/network/link/RetryPolicy.h"
#include "runtime/core/Clock.h"

namespace Pelzo {

void HostPulse::Restart() {
  bytes = 0;
  lastBeat = Time().Scaled();
  breaks = 0;
  restsUntil = 0;
}

void HostPulse::Note(std::size_t more) {
  // Far below the slowest real network, but what only drips in fails in the end.
  constexpr std::size_t Beat = 8 << 10;
  bytes += more;
  if (bytes >= Beat) Restart();
}

// The scaled clock leaves out how long a phone has slept.
bool HostPulse::HasStopped() const { return Time().Scaled() - lastBeat >= Patience; }

bool HostPulse::MayConnect() const { return Time().Real() >= restsUntil; }

void HostPulse::NoteConnection() {
  constexpr RetryPolicy Rests{.pause = 0.1f, .growth = 2, .longestPause = 5, .spread = true};
  if (breaks > 0) restsUntil = Time().Real() + Rests.PauseAfter(breaks);
}

}  // namespace Pelzo
