#include "host/network/link/ReconnectPacing.h"

#include "host/network/link/RetryPolicy.h"
#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

constexpr int FramesAfterLoss = 3;
constexpr RetryPolicy Retries{.pause = 0.1f, .growth = 2, .longestPause = 5, .spread = true};
/// A server in trouble may accept sockets, greet, and close them at once.
constexpr double ShortestUse = 1;

}  // namespace

void ReconnectPacing::NoteAttempt() {
  ++failedAttempts;
  runner.Run(waiting, LimitAttempt());
}

void ReconnectPacing::NoteOpen() {
  waiting.Stop();
  openedAt = Time().Real();
  hasHeard = false;
}

void ReconnectPacing::NoteLoss() {
  if (std::exchange(hasHeard, false) && Time().Real() - openedAt >= ShortestUse) failedAttempts = 0;
  runner.Run(waiting, DelayReconnect());
}

Routine ReconnectPacing::LimitAttempt() {
  co_await RealSeconds(AttemptLimit);
  AttemptExpiredEvent();
}

Routine ReconnectPacing::DelayReconnect() {
  if (failedAttempts > 0) {
    co_await RealSeconds(Retries.PauseAfter(failedAttempts));
  } else {
    for (int i = 0; i < FramesAfterLoss; ++i) co_await NextFrame();
  }
  ReconnectDueEvent();
}

}  // namespace Pelzo
