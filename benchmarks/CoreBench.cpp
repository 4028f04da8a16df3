/*
 * Measures the object model: frames with 10000 updating components, the creation of 50000
 * children, a million calls of an event, and copies of a template. Each line prepares its own
 * state before the timed loop.
 */
#include "benchmarks/Bench.h"

namespace Pelzo {
namespace {

struct Counter : Component {
  static void Describe(Description<Counter>& d) { d.Field("count", &Counter::count); }
  void Add(int amount) { count += amount; }

  int count = 0;
};

struct Ticker : Counter {
  void FrameStep() override { ++count; }
};

const bool updates = AddLine("updates_10000_ms", [](benchmark::State& state) {
  Bench bench;
  for (int i = 0; i < 10'000; ++i) Object::Create("Ticker").Add<Ticker>();
  bench.TimeFrames(state);
});

const bool create = AddLine("create_50000_ms", [](benchmark::State& state) {
  Bench bench;
  for (auto _ : state) {
    Object& parent = Object::Create("Parent");
    for (int i = 0; i < 50'000; ++i) Object::Create("Child", &parent);
    // Clearing up and the frame after it stay out of the time, which is that of creating alone.
    state.PauseTiming();
    parent.Destroy();
    bench.Step();
    state.ResumeTiming();
  }
});

const bool signals = AddLine("signals_1000000_ms", [](benchmark::State& state) {
  Counter counter;
  Event<int> event;
  event += {&counter, &Counter::Add};
  for (auto _ : state) {
    // Without this the int would overflow after some 2147 iterations.
    counter.count = 0;
    for (int i = 0; i < 1'000'000; ++i) event(1);
  }
});

const bool copies = AddLine("template_200_ms", [](benchmark::State& state) {
  Bench bench;
  Object original("Template");
  for (int group = 0; group < 20; ++group) {
    // The template itself is the first of 20 parents with 9 leaves each, which makes 20 + 180 =
    // 200 objects.
    Object& parent = group == 0 ? original : Object::Create("Group", &original);
    for (int i = 0; i < 9; ++i) Object::Create("Leaf", &parent).Add<Counter>();
  }
  for (auto _ : state) {
    Instantiate(original, nullptr).Destroy();
    App().GetWorld().FreeDestroyed();
  }
});

}  // namespace
}  // namespace Pelzo
