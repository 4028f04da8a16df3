#pragma once

#include <coroutine>
#include <cstdint>
#include <utility>

#include "runtime/base/Tracked.h"
#include "runtime/core/Wait.h"

namespace Pelzo {

class Component;

/// What the scheduler and the handles share of a started routine.
struct RoutineState {
  /// Frees the routine's locals, but never under its own feet: then the scheduler calls this again at its next wait.
  void End() {
    ended = true;
    if (executing || !body) return;
    wait = {};
    std::exchange(body, nullptr).destroy();
  }

  /// Whether it is still running. It ends here if what it is a member of was destroyed.
  bool MayGoOn() {
    if (self && !self->listening) End();
    return !ended;
  }

  std::coroutine_handle<> body;
  Component* owner;
  std::shared_ptr<const Life> self;
  Wait wait;
  std::uint64_t waitBeganInFrame = 0;
  bool executing = false;
  bool ended = false;
};

}  // namespace Pelzo
