#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// The base of every step. It keeps the contract, so that a step says only what it does:
///
///     void Perform() override { FinishAfter(Glow()); }
///     void Interrupt() override { lamp->SetActive(false); }
///
/// It leaves no chain waiting for work that is gone: a step finishes when it throws, when its routine cannot start or
/// is cut off, and when it is destroyed.
class FlowStep : public Component, public IDelayElement {
 public:
  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  void InterruptReset(bool callDelayFinished) override;

  /// From being performed until it finishes or is interrupted.
  bool IsRunning() const { return running; }

 protected:
  /// Must lead to `Finish`, at once or later. It is called for a running step too.
  virtual void Perform() = 0;
  /// Jumps to the end state. An idle step is interrupted too. The run is over by now, and its routine stopped.
  virtual void Interrupt() {}
  /// In place of `Interrupt`, for a step that hands the interrupt on as it came.
  virtual void PassInterruptOn(bool /*callDelayFinished*/) { Interrupt(); }

  /// Calls the completion that the step owes, if any.
  void Finish();
  /// Jumps to the end state, and then finishes.
  void FinishAtEndState() { InterruptReset(true); }
  /// Runs the routine in place of the last, and finishes when it ends, throws, or cannot start. If the object is
  /// switched off, the step finishes a moment later, so that whoever switched it off can still interrupt the chain.
  void FinishAfter(Routine routine) { Work(std::move(routine), &FlowStep::Finish); }
  /// The same, by way of the end state.
  void FinishAtEndStateAfter(Routine routine) { Work(std::move(routine), &FlowStep::FinishAtEndState); }
  /// The routine of a step that only waits.
  static Routine Pause(double seconds) { co_await Seconds(seconds); }
  /// Like `FinishAfter`, for a routine that the step runs itself, and that an interrupt leaves running.
  void FinishAfter(RoutineHandle routine);
  /// For a cleanup: stops the routine, and lets a running step finish in the next frame, without its end state.
  void Abandon();
  /// Whether the routine of `FinishAfter` is under way.
  bool IsWorking() const { return work.IsRunning(); }
  /// A completion for an inner step, which is ignored once this run has finished or was interrupted.
  Callback<> WhileThisRuns(Callback<> then);
  /// Performs an inner step, and finishes when it does.
  void FinishWith(const DelayObject& inner);

  /// Unlike `IsActiveAndEnabled`, it holds already while the components before this one are being enabled.
  bool IsSwitchedOn() const { return IsEnabled() && Owner().IsActiveInHierarchy(); }

  void DestroyStep() override;

  /// Subscriptions that end when the step finishes or is interrupted.
  Subscriptions whileRunning;

 private:
  using Ending = void (FlowStep::*)();

  void Work(Routine routine, Ending ending);
  void WatchWork(Ending ending);
  Routine EndAfterWork(Ending ending);
  DelayFinished EndRun();

  DelayFinished pending;
  RoutineHandle work;
  RoutineHandle watch;
  int run = 0;
  bool running = false;
};

/// A step that is done as soon as it has acted.
class InstantStep : public FlowStep {
 protected:
  virtual void Act() = 0;

 private:
  void Perform() final;
};

/// The steps that have not finished, a line each, to tell what a game that stands still is waiting for.
std::string ListRunningSteps();

}  // namespace Pelzo::Games
