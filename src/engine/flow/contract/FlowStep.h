#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// The base of every step. It keeps the contract, so that a step says only what it does:
///
///     void Perform() override { FinishAfter(Glow()); }
///     void Interrupt() override { lamp->SetActive(false); }
class FlowStep : public Component, public IDelayElement {
 public:
  void PerformDelayAction(DelayFinished delayFinished = {}) final;
  void InterruptReset(bool callDelayFinished) final;

  /// From being performed until it finishes or is interrupted.
  bool IsRunning() const { return running; }

 protected:
  /// Must lead to `Finish`, at once or later. If it throws, the step finishes.
  virtual void Perform() = 0;
  /// Jumps to the end state. An idle step is interrupted too. The routine of `FinishAfter` has been stopped.
  virtual void Interrupt() {}

  /// Calls the completion that the step owes, if any.
  void Finish();
  /// Runs the routine in place of the last, and finishes when it ends, throws, or cannot start.
  void FinishAfter(Routine routine);
  /// A completion for an inner step, which is ignored once this run has finished or was interrupted.
  Callback<> WhileThisRuns(Callback<> then);
  /// Performs an inner step, and finishes when it does.
  void FinishWith(const DelayObject& inner);

 private:
  Routine FinishWhenWorkEnds();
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

}  // namespace Pelzo::Games
