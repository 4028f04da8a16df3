#pragma once

#include <benchmark/benchmark.h>

#include "runtime/Runtime.h"

namespace Pelzo {

/// An application for one measurement, with a clock of its own.
class Bench {
 public:
  Bench();
  ~Bench();

  void Step() { application.RunFrame(1.0 / 60); }
  /// Times one frame an iteration, after a first that starts everything.
  void TimeFrames(benchmark::State& state);

 private:
  Application application;
};

/// Adds a line to `./bench`: the median, over several rounds, of the milliseconds that one iteration takes.
bool AddLine(const char* name, std::function<void(benchmark::State&)> measure);
/// The same for a measurement that takes its own time, once a round, and gives it in seconds.
bool AddSelfTimedLine(const char* name, std::function<double()> measure);

struct Reading {
  std::string name;
  double value;
  std::string unit;
};

/// Adds the lines that come of one long performance, as "group_name value unit".
bool AddLines(const char* group, std::function<std::vector<Reading>()> measure);

}  // namespace Pelzo
