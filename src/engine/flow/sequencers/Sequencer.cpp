/*
 * Drives a chain as a small state machine. `started` counts the entries begun in this run, and
 * `MoveOnIfDue` decides whether to wait, begin the next group or end the run. `EndRun` changes the
 * run number, and completions carry the number they were started with, so late ones fall away.
 * Callers wait in `pending` and are told only after the state is reset, so they may perform the
 * chain again at once.
 */
#include "engine/flow/sequencers/Sequencer.h"

namespace Pelzo::Games {

void Sequencer::AddDelayElement(DelayObject step, bool waitForActiveDelays) {
  entries.push_back({++lastId, std::move(step), waitForActiveDelays});
}

int Sequencer::RemoveDelayElement(IDelayElement& step) {
  const auto found = std::ranges::find_if(entries, [&](const Entry& entry) { return entry.step.Get() == &step; });
  if (found == entries.end()) return -1;
  const std::size_t place = found - entries.begin();
  entries.erase(found);
  if (place < started) --started;
  step.InterruptReset(true);
  // A completion of the removed step finds no entry any more, so the chain has to be moved on
  // here.
  if (running) MoveOnIfDue();
  return static_cast<int>(place);
}

void Sequencer::ClearDelayElements() {
  // Taken before the interrupt, which would otherwise drop the callers untold.
  const DelayFinished owed = pending.Take();
  if (running) InterruptReset(false);
  entries.clear();
  EndRun();
  owed(*this);
}

void Sequencer::PerformDelayAction(DelayFinished delayFinished) {
  pending += delayFinished;
  if (!std::exchange(running, true)) MoveOnIfDue();
}

void Sequencer::InterruptReset(bool callDelayFinished) {
  // Listed first, because `EndRun` resets the states that the list is made from.
  const std::vector<DelayObject> steps = StepsToInterrupt();
  const DelayFinished owed = EndRun();
  for (const DelayObject& step : steps) {
    // An end state may have started the chain anew, and that run must keep its steps.
    if (!running) step.Interrupt(false);
  }
  if (callDelayFinished) owed(*this);
}

void Sequencer::StartGroup() {
  const int thisRun = run;
  while (started < entries.size()) {
    Entry& entry = entries[started++];
    const bool closes = entry.waits || started == entries.size();
    // A copy, since the step may change `entries` while it performs and leave `entry` dangling.
    const DelayObject step = entry.step;
    // Set before the call: a step that finishes at once must not move the chain on while its group
    // is still being started.
    groupIsOpen = !closes;
    entry.state = State::Running;
    step.Perform({this, [this, thisRun, id = entry.id] {
                    if (run == thisRun) StepFinished(id);
                  }});
    if (closes || run != thisRun) return;
  }
  // A step has removed the rest of its group.
  groupIsOpen = false;
  MoveOnIfDue();
}

void Sequencer::StepFinished(int id) {
  const auto entry = std::ranges::find(entries, id, &Entry::id);
  if (entry == entries.end() || entry->state != State::Running) return;
  entry->state = State::Finished;
  MoveOnIfDue();
}

void Sequencer::MoveOnIfDue() {
  if (groupIsOpen) return;
  const bool anyRuns = std::ranges::find(entries, State::Running, &Entry::state) != entries.end();
  if (anyRuns) {
    // If A does not wait and takes 5 s, and B waits and takes 2 s, `ClosingStep` starts the next
    // group after 2 s and `AllStarted` after 5 s.
    const bool mayOvertake = barrier == Barrier::ClosingStep && entries[started - 1].state != State::Running;
    if (mayOvertake && started < entries.size()) StartGroup();
    return;
  }
  if (started == entries.size()) return EndRun()(*this);
  for (std::size_t i = 0; i < started; ++i) entries[i].state = State::Past;
  StartGroup();
}

std::vector<DelayObject> Sequencer::StepsToInterrupt() const {
  std::vector<DelayObject> steps;
  // With step 0 finished, 1 and 2 running and 3 not started, the order is 2, 1, 3.
  for (std::size_t i = started; i-- > 0;) {
    const State state = entries[i].state;
    const bool again = state == State::Past && barrier == Barrier::ClosingStep;
    if (state == State::Running || again) steps.push_back(entries[i].step);
  }
  for (std::size_t i = started; i < entries.size(); ++i) steps.push_back(entries[i].step);
  return steps;
}

DelayFinished Sequencer::EndRun() {
  ++run;
  running = groupIsOpen = false;
  started = 0;
  for (Entry& entry : entries) entry.state = State::NotStarted;
  return pending.Take();
}

}  // namespace Pelzo::Games
