/*
 * Drives the started routines from one list kept in the order of starting. ResumeDue tests
 * conditions and waits for other routines, and ResumeAtEndOfFrame serves the remaining kind. Both
 * lead to Resume, which runs a body to its next suspension and ends its state once the body is
 * done. Ended routines stay listed, and MayGoOn turns them away until the end-of-frame pass erases
 * them.
 */
#include "runtime/core/RoutineScheduler.h"

#include "runtime/base/Log.h"
#include "runtime/core/Clock.h"
#include "runtime/core/RoutineState.h"

namespace Pelzo {

RoutineHandle RoutineScheduler::Add(Routine routine, Component& owner) {
  // From here the state owns the coroutine frame, and the parameter is left holding null.
  const auto body = std::exchange(routine.body, nullptr);
  RoutineHandle handle;
  handle.state =
      std::make_shared<RoutineState>(RoutineState{.body = body, .owner = &owner, .self = body.promise().self});
  body.promise().state = handle.state.get();
  return routines.emplace_back(handle);
}

void RoutineScheduler::Resume(RoutineHandle routine) {
  RoutineState& state = *routine.state;
  if (!state.MayGoOn()) return;
  state.executing = true;
  state.body.resume();
  state.executing = false;
  if (state.ended || state.body.done()) state.End();
}

void RoutineScheduler::ResumeDue() {
  bool resumed = false;
  // Goes by index and passes handles by value, because a resumed routine may start another and
  // make the vector reallocate.
  for (std::size_t i = 0; i < routines.size(); ++i) {
    if (routines[i].state->wait.kind != Wait::Kind::EndOfFrame) resumed |= ResumeIfOver(routines[i]);
  }
  // A routine goes on in the same frame in which the one that it waits for ends, so nesting costs no time.
  while (std::exchange(resumed, false)) {
    for (std::size_t i = 0; i < routines.size(); ++i) {
      if (routines[i].state->wait.kind == Wait::Kind::OtherRoutine) resumed |= ResumeIfOver(routines[i]);
    }
  }
}

void RoutineScheduler::ResumeAtEndOfFrame() {
  std::vector<RoutineHandle> due;
  for (const RoutineHandle& routine : routines) {
    if (routine.state->wait.kind == Wait::Kind::EndOfFrame) due.push_back(routine);
  }
  // The list was gathered beforehand, so a routine that begins another end-of-frame wait here is
  // not resumed twice in one pass.
  for (const RoutineHandle& routine : due) Resume(routine);
  std::erase_if(routines, [](const RoutineHandle& routine) { return !routine.IsRunning(); });
}

bool RoutineScheduler::ResumeIfOver(RoutineHandle routine) {
  RoutineState& state = *routine.state;
  if (!state.MayGoOn() || state.waitBeganInFrame == Time().Frame()) return false;
  // The condition is the routine's own code: it may fail, or stop the routine.
  bool over = false;
  // While this is set, End only marks the routine, so a condition that stops it does not destroy
  // the function it is running in. The End below then does the freeing, and Resume refuses an
  // ended routine even if the condition returned true.
  state.executing = true;
  try {
    over = !state.wait.isOver || state.wait.isOver();
  } catch (...) {
    Log::CaughtException();
    state.ended = true;
  }
  state.executing = false;
  if (state.ended) state.End();
  if (over) Resume(routine);
  return over;
}

}  // namespace Pelzo
