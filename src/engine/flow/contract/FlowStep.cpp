/*
 * Runs steps so that each run ends through `EndRun`, which stops the routines and hands over the
 * completions gathered in `pending`, to be called or dropped. The run counter tells late work that
 * its run is over. The routine is watched from a separate object, so the watch outlives the
 * switching off of the step's own.
 */
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {
namespace {

/// Runs the routines that watch the work of steps, as those must go on when a step's own object is switched off.
class FlowWatch : public Component, public Singleton<FlowWatch> {
 public:
  static constexpr auto ObjectName = "FlowWatch";
};

Routine Outlast(RoutineHandle other) {
  if (other.IsRunning()) co_await other;
}

}  // namespace

void FlowStep::PerformDelayAction(DelayFinished delayFinished) {
  pending += delayFinished;
  running = true;
  const int thisRun = run;
  bool began = false;
  Guarded([&] {
    Perform();
    began = true;
  });
  // A `Perform` that throws may already have finished the step, so the counter is checked too.
  if (!began && run == thisRun) Finish();
}

void FlowStep::InterruptReset(bool callDelayFinished) {
  // Ending the run first means that a `Finish` called from within the interrupt finds no
  // completion left to call.
  const DelayFinished owed = EndRun();
  Guarded([&] { PassInterruptOn(callDelayFinished); });
  if (callDelayFinished) owed(*this);
}

void FlowStep::Finish() { EndRun()(*this); }

void FlowStep::FinishAfter(RoutineHandle routine) { FinishAfter(Outlast(std::move(routine))); }

void FlowStep::Abandon() {
  work.Stop();
  if (running) WatchWork(&FlowStep::Finish);
}

Callback<> FlowStep::WhileThisRuns(Callback<> then) {
  // A completion made in run 4 does nothing once `EndRun` has raised the counter to 5.
  return {this, [this, then, thisRun = run] {
            if (run == thisRun) then();
          }};
}

void FlowStep::FinishWith(const DelayObject& inner) { inner.Perform(WhileThisRuns({this, &FlowStep::Finish})); }

void FlowStep::DestroyStep() {
  if (!App().IsQuitting()) Finish();
}

void FlowStep::Work(Routine routine, Ending ending) {
  const int thisRun = run;
  watch.Stop();
  Run(work, std::move(routine));
  // Starting the routine can itself end this run, and then no ending is due.
  if (run != thisRun) return;
  if (!work.IsRunning()) return (this->*ending)();
  WatchWork(ending);
}

void FlowStep::WatchWork(Ending ending) {
  if (!App().IsQuitting()) FlowWatch::Instance().Run(watch, EndAfterWork(ending));
}

Routine FlowStep::EndAfterWork(Ending ending) {
  co_await work;
  (this->*ending)();
}

DelayFinished FlowStep::EndRun() {
  ++run;
  running = false;
  work.Stop();
  watch.Stop();
  whileRunning.Clear();
  // Taken out before being called, so a completion that performs the step again adds to an empty
  // list.
  return pending.Take();
}

void InstantStep::Perform() {
  Act();
  Finish();
}

std::string ListRunningSteps() {
  std::string lines;
  for (const FlowStep* step : App().GetWorld().Root().FindAllInChildren<FlowStep>()) {
    if (!step->IsRunning()) continue;
    lines += fmt::format("{} ({}){}\n", step->Owner().Path(), step->Class().name,
                         step->Owner().IsActiveInHierarchy() ? "" : ", switched off");
  }
  return lines;
}

}  // namespace Pelzo::Games
