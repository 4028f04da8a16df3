/*
 * Registers measurements with Google Benchmark and prints each result as one line of name, value
 * and unit. The registering functions return true so that a constant can be initialised with the
 * call, which runs them before main; main then only starts what is registered. Lines timed by the
 * library or by hand go through the reporter, while a group of readings prints itself as it runs.
 */
#include "benchmarks/Bench.h"

#include "runtime/core/Random.h"

namespace Pelzo {
namespace {

class MedianLines : public benchmark::BenchmarkReporter {
  bool ReportContext(const Context&) override { return true; }

  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) {
      // The seven rounds are reported singly and as several aggregates, of which the median alone
      // is printed. A group runs a single round and has no aggregates, so nothing of it appears
      // here.
      if (run.aggregate_name != "median") continue;
      fmt::print("{} {:.3f} ms\n", run.run_name.function_name, run.GetAdjustedRealTime());
      std::fflush(stdout);
    }
  }
};

}  // namespace

Bench::Bench()
    : application(
          {.dataFolder = std::filesystem::temp_directory_path() / ("pelzo-bench-" + NewGuid()), .stepped = true}) {}

Bench::~Bench() { std::filesystem::remove_all(application.GetOptions().dataFolder); }

void Bench::TimeFrames(benchmark::State& state) {
  Step();
  for (auto _ : state) Step();
}

bool AddLine(const char* name, std::function<void(benchmark::State&)> measure) {
  benchmark::RegisterBenchmark(name, measure)
      ->Unit(benchmark::kMillisecond)
      ->UseRealTime()
      ->MinTime(0.1)
      ->Repetitions(7);
  return true;
}

bool AddSelfTimedLine(const char* name, std::function<double()> measure) {
  const auto round = [measure](benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(measure());
  };
  // Manual time would otherwise have the library repeat the measurement until enough seconds have
  // been reported.
  benchmark::RegisterBenchmark(name, round)
      ->Unit(benchmark::kMillisecond)
      ->UseManualTime()
      ->Iterations(1)
      ->Repetitions(7);
  return true;
}

bool AddLines(const char* group, std::function<std::vector<Reading>()> measure) {
  const auto perform = [group, measure](benchmark::State& state) {
    for (auto _ : state) {
      for (const auto& [name, value, unit] : measure()) fmt::print("{}_{} {:.3f} {}\n", group, name, value, unit);
    }
    std::fflush(stdout);
  };
  benchmark::RegisterBenchmark(group, perform)->Iterations(1);
  return true;
}

}  // namespace Pelzo

int main(int argc, char** argv) {
  benchmark::Initialize(&argc, argv);
  Pelzo::MedianLines reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);
}
