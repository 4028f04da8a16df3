#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Asks for a ping at every tick, and declares the link dead at the fourth tick without a message in between.
class KeepAlive : public Tracked {
 public:
  static constexpr int MaxMissedPings = 3;
  /// Seconds between ticks.
  static constexpr int UsualInterval = 5;
  static constexpr int UrgentInterval = 1;

  explicit KeepAlive(Component& runner) : runner(runner) {}

  Event<> PingEvent;
  Event<> DeadEvent;

  /// Starts afresh, with a ping at once. A link that may well have died unnoticed gets the short ticks, until a ping is
  /// answered.
  void BeginPinging(int interval = UsualInterval);
  void Stop() { ticking.Stop(); }

  void NoteMessage() { missedPings = 0; }
  void NotePingReply() { pingInterval = UsualInterval; }

 private:
  Routine PingServer();

  Component& runner;
  RoutineHandle ticking;
  int pingInterval = UsualInterval;
  int missedPings = 0;
};

}  // namespace Pelzo
