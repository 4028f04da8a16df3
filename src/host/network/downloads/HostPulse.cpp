#include "host/network/downloads/HostPulse.h"

#include "host/network/link/RetryPolicy.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

/// Counts on, and says whether that makes a beat, with which the count begins anew.
bool MakesBeat(std::int64_t& bytes, std::int64_t more) {
  // Far below the slowest real network, but what only drips in fails in the end.
  constexpr std::int64_t Beat = 8 << 10;
  bytes += more;
  if (bytes < Beat) return false;
  bytes = 0;
  return true;
}

}  // namespace

void HostPulse::Restart() {
  *this = {};
  lastBeat = Time().Scaled();
}

void HostPulse::Note(std::int64_t newBytes) {
  if (MakesBeat(bytes, newBytes)) lastBeat = Time().Scaled();
}

// The scaled clock leaves out how long a phone has slept.
bool HostPulse::HasStopped() const { return Time().Scaled() - lastBeat >= Patience; }

bool HostPulse::MayConnect() const { return Time().Real() >= restsUntil; }

void HostPulse::NoteConnection() {
  constexpr RetryPolicy Rests{.pause = 0.1f, .growth = 2, .longestPause = 5, .spread = true};
  if (breaks > 0) restsUntil = Time().Real() + Rests.PauseAfter(breaks);
}

void HostPulse::NoteArrival() {
  lastBeat = Time().Scaled();
  breaks = std::max(0, breaks - 1);
  restsUntil = 0;
}

void HostPulse::NoteBreak(std::int64_t newBytes) {
  ++breaks;
  if (MakesBeat(salvaged, newBytes)) breaks = 0, restsUntil = 0;
}

}  // namespace Pelzo
