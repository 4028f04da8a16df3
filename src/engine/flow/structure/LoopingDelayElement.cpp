/*
 * Repeats a step by letting the end of each iteration start the next, directly or after a pause.
 * `loop` is raised at every stop, so a callback or check from an earlier run can tell that it is
 * out of date. Finishing the step and ending the loop are separate matters, so iterations may go
 * on after the waiting caller has been told.
 */
#include "engine/flow/structure/LoopingDelayElement.h"

namespace Pelzo::Games {

PELZO_REGISTER(LoopingDelayElement);

void LoopingDelayElement::Describe(Description<LoopingDelayElement>& d) {
  d.Field("delay", &LoopingDelayElement::delay)
      .Field("loopCount", &LoopingDelayElement::loopCount)
      .Field("timeBetweenDelay", &LoopingDelayElement::timeBetweenDelay)
      .Field("waitType", &LoopingDelayElement::waitType)
      .Field("iterationsForInterrupt", &LoopingDelayElement::iterationsForInterrupt);
}

void LoopingDelayElement::Cleanup() {
  StopLoop();
  InterruptReset(false);
  delay.Interrupt(false);
}

void LoopingDelayElement::Perform() {
  const bool wasIterating = iterating;
  StopLoop();
  // Interrupted only after `StopLoop`, so that an end reported by the old iteration is no longer
  // counted.
  if (wasIterating) delay.Interrupt(false);
  StartIteration();
  // Iterations are numbered from 1, so a smaller number would never come up and the caller would
  // wait in vain.
  const bool namesNoIteration = waitType != WaitType::WaitAll && iterationsForInterrupt < 1;
  if (waitType == WaitType::NoWait || namesNoIteration) Finish();
}

void LoopingDelayElement::StartIteration() {
  if (!GoesOnAfter(WaitType::WaitXBegin, iterationsComplete + 1)) return;
  iterating = true;
  iterationBeganInFrame = Time().Frame();
  // The exchange lets an iteration end only once, even if the callback should come twice.
  delay.Perform({this, [this, thisLoop = loop] {
                   if (loop == thisLoop && std::exchange(iterating, false)) IterationFinished();
                 }});
}

void LoopingDelayElement::IterationFinished() {
  ++iterationsComplete;
  const bool endless = loopCount < 0;
  // The count is checked after an iteration, so a `loopCount` of 0 performs the step once, just as
  // 1 does.
  if (!endless && iterationsComplete >= loopCount) return Finish();
  if (!GoesOnAfter(WaitType::WaitXComplete, iterationsComplete)) return;
  // An endless loop of steps that take no time would nest calls without end; the pause breaks the
  // chain. A count of 3 stops by itself and needs none.
  const bool wouldNeverReturn = endless && iterationBeganInFrame == Time().Frame();
  if (timeBetweenDelay > 0 || wouldNeverReturn) return PauseBeforeNext();
  StartIteration();
}

void LoopingDelayElement::PauseBeforeNext() {
  pause = After(timeBetweenDelay, {this, &LoopingDelayElement::StartIteration});
  // Switching the object off ends the pause, and with it the loop.
  if (IsRunning() && !IsWorking()) FinishAfter(Pause(INFINITY));
}

bool LoopingDelayElement::GoesOnAfter(WaitType moment, int iteration) {
  const int thisLoop = loop;
  // With `WaitXBegin` and 2, this finishes when one iteration is complete and the second is about
  // to begin. Those told may stop or restart the loop, hence the comparison afterwards.
  if (waitType == moment && iterationsForInterrupt == iteration) Finish();
  return loop == thisLoop;
}

void LoopingDelayElement::StopLoop() {
  ++loop;
  iterationsComplete = 0;
  iterating = false;
  pause.Stop();
}

}  // namespace Pelzo::Games
