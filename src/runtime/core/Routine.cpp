#include "runtime/core/Routine.h"

#include "runtime/base/Log.h"
#include "runtime/core/Clock.h"
#include "runtime/core/Component.h"
#include "runtime/core/RoutineState.h"

namespace Pelzo {

Routine::~Routine() {
  if (body) body.destroy();
}

void Routine::Promise::unhandled_exception() { Log::CaughtException(); }

Routine::Promise::Pause Routine::Promise::await_transform(Wait wait) {
  // A routine that has stopped itself ends at its next wait, also at one that it does not need.
  if (!wait.isNeeded && !state->ended) return {false};
  state->wait = std::move(wait);
  state->waitBeganInFrame = Time().Frame();
  return {true};
}

Routine::Promise::Pause Routine::Promise::await_transform(RoutineHandle other) {
  return await_transform(Wait(Wait::Kind::OtherRoutine, [other] { return !other.IsRunning(); }));
}

Routine::Promise::Pause Routine::Promise::await_transform(Routine nested) {
  // For a routine that has stopped itself this is the next wait, where it ends.
  if (state->ended) return {true};
  return await_transform(state->owner->Run(std::move(nested)));
}

}  // namespace Pelzo
