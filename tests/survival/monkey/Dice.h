#pragma once

#include <random>

namespace Pelzo::Plays {

/// Chance that a seed repeats on every machine, as the standard's distributions would not.
class Dice {
 public:
  explicit Dice(unsigned seed) : engine(seed) {}

  std::size_t Below(std::size_t end) { return engine() % end; }
  bool OneIn(std::size_t odds) { return Below(odds) == 0; }
  double Between(double low, double high) { return low + (high - low) * engine() / engine.max(); }
  const auto& OneOf(const auto& things) { return things[Below(std::size(things))]; }

  /// One of a table's rows, each as often as its `weight` says.
  const auto& ByWeight(const auto& rows) {
    int total = 0;
    for (const auto& row : rows) total += row.weight;
    int left = Below(total);
    return *std::ranges::find_if(rows, [&](const auto& row) { return (left -= row.weight) < 0; });
  }

 private:
  std::mt19937 engine;
};

}  // namespace Pelzo::Plays
