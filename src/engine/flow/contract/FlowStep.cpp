#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

void FlowStep::PerformDelayAction(DelayFinished delayFinished) {
  pending += delayFinished;
  running = true;
  const int thisRun = run;
  bool began = false;
  Guarded([&] {
    Perform();
    began = true;
  });
  if (!began && run == thisRun) Finish();
}

void FlowStep::InterruptReset(bool callDelayFinished) {
  const DelayFinished owed = EndRun();
  Guarded([this] { Interrupt(); });
  if (callDelayFinished) owed(*this);
}

void FlowStep::Finish() { EndRun()(*this); }

void FlowStep::FinishAfter(Routine routine) {
  const int thisRun = run;
  watch.Stop();
  Run(work, std::move(routine));
  if (run != thisRun) return;
  if (!work.IsRunning()) return Finish();
  Run(watch, FinishWhenWorkEnds());
}

Callback<> FlowStep::WhileThisRuns(Callback<> then) {
  return {this, [this, then, thisRun = run] {
            if (run == thisRun) then();
          }};
}

void FlowStep::FinishWith(const DelayObject& inner) { inner.Perform(WhileThisRuns({this, &FlowStep::Finish})); }

Routine FlowStep::FinishWhenWorkEnds() {
  co_await work;
  Finish();
}

DelayFinished FlowStep::EndRun() {
  ++run;
  running = false;
  work.Stop();
  watch.Stop();
  return pending.Take();
}

void InstantStep::Perform() {
  Act();
  Finish();
}

}  // namespace Pelzo::Games
