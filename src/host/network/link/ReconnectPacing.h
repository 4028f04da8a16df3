#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Says when to give an attempt up, and when to make the next. The first after a loss comes in three frames; each that
/// fails, or brings a socket that is soon lost again, doubles the pause. Only one of the two waits runs at a time.
class ReconnectPacing : public Tracked {
 public:
  /// Seconds for a socket to open.
  static constexpr int AttemptLimit = 15;

  explicit ReconnectPacing(Component& runner) : runner(runner) {}

  Event<> AttemptExpiredEvent;
  Event<> ReconnectDueEvent;

  void NoteAttempt();
  void NoteOpen();
  void NoteMessage() { hasHeard = true; }
  void NoteLoss();

 private:
  Routine LimitAttempt();
  Routine DelayReconnect();

  Component& runner;
  RoutineHandle waiting;
  /// One under way counts as failed until it has worked.
  int failedAttempts = 0;
  double openedAt = 0;
  /// A message has come on the present socket.
  bool hasHeard = false;
};

}  // namespace Pelzo
