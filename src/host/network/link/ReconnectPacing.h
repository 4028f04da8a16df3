#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Says when to give an attempt up, and when to make the next. The first after a loss comes in three frames; each that
/// fails doubles the pause. Only one of the two waits runs at a time.
class ReconnectPacing : public Tracked {
 public:
  /// Seconds for a socket to open.
  static constexpr int AttemptLimit = 15;

  explicit ReconnectPacing(Component& runner) : runner(runner) {}

  Event<> AttemptExpiredEvent;
  Event<> ReconnectDueEvent;

  void NoteAttempt();
  void NoteOpen() { waiting.Stop(); }
  /// Only a message shows that an attempt has worked, as a server in trouble may accept sockets and close them at once.
  void NoteMessage() { failedAttempts = 0; }
  void NoteLoss();

 private:
  Routine LimitAttempt();
  Routine DelayReconnect();

  Component& runner;
  RoutineHandle waiting;
  /// One under way counts as failed until it has worked.
  int failedAttempts = 0;
};

}  // namespace Pelzo
