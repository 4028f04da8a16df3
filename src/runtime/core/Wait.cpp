/*
 * Builds waits for the scheduler to test; the timed ones fix their end on the clock at the call,
 * not when the routine is suspended.
 */
#include "runtime/core/Wait.h"

#include "runtime/core/Clock.h"

namespace Pelzo {

Wait NextFrame() { return {}; }

Wait Seconds(double seconds) {
  // The tolerance shortens the wait in proportion to its length.
  return Until([end = Time().Scaled() + seconds * (1 - Clock::Tolerance)] { return Time().Scaled() >= end; });
}

Wait RealSeconds(double seconds) {
  return Until([end = Time().Real() + seconds * (1 - Clock::Tolerance)] { return Time().Real() >= end; });
}

Wait EndOfFrame() { return {Wait::Kind::EndOfFrame, nullptr}; }

}  // namespace Pelzo
