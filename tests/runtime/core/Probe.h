#pragma once

#include "tests/support/Stage.h"

namespace Pelzo {

using Trace = std::vector<std::string>;

/// Notes each of its steps as "name step", and runs what a test hung on that step.
class Probe : public Component {
 public:
  explicit Probe(Trace& trace) : trace(trace) {}

  std::map<std::string, std::function<void()>> on;
  using Component::whileEnabled;

 protected:
  void WakeStep() override { Note("wake"); }
  void EnableStep() override { Note("enable"); }
  void StartStep() override { Note("start"); }
  void FixedStep() override { Note("fixed"); }
  void FrameStep() override { Note("frame"); }
  void LateStep() override { Note("late"); }
  void DisableStep() override { Note("disable"); }
  void DestroyStep() override { Note("destroy"); }

 private:
  void Note(const std::string& step) {
    trace.push_back(Owner().Name() + " " + step);
    if (on.contains(step)) on[step]();
  }

  Trace& trace;
};

}  // namespace Pelzo
