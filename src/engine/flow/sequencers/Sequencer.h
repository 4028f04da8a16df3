#pragma once

#include <vector>

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// Runs steps as a chain. A group of steps starts together; it is closed by the first step that waits, or by the last.
/// Any step may perform, interrupt or change the chain from inside a call: completions of an earlier run are ignored.
class Sequencer : public IDelayElement, public Tracked {
 public:
  /// What must have finished before the next group starts. The chain itself always ends with its slowest step.
  enum class Barrier { AllStarted, ClosingStep };

  Barrier barrier = Barrier::AllStarted;

  void AddDelayElement(DelayObject step, bool waitForActiveDelays);
  /// Interrupts the step with its completion and takes it out. Gives the place that it had, or -1.
  int RemoveDelayElement(IDelayElement& step);
  /// Whoever waits for a running chain is told that it has ended.
  void ClearDelayElements();

  bool SequenceRunning() const { return running; }
  /// A running chain does not start again; the caller joins those who wait.
  void PerformDelayAction(DelayFinished delayFinished = {}) override;
  /// Interrupts the unfinished steps, last first, and then those that have not started, so that all reach their ends.
  void InterruptReset(bool callDelayFinished) override;

 private:
  /// A finished step is `Past` once the chain has moved on with nothing left running.
  enum class State { NotStarted, Running, Finished, Past };
  struct Entry {
    int id;
    DelayObject step;
    bool waits;
    State state = State::NotStarted;
  };

  void StartGroup();
  void StepFinished(int id);
  void MoveOnIfDue();
  std::vector<DelayObject> StepsToInterrupt() const;
  DelayFinished EndRun();

  std::vector<Entry> entries;
  DelayFinished pending;
  std::size_t started = 0;
  int lastId = 0;
  int run = 0;
  bool running = false;
  bool groupIsOpen = false;
};

}  // namespace Pelzo::Games
