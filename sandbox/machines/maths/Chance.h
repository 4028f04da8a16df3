#pragma once

#include <algorithm>
#include <random>
#include <span>

namespace Pelzo::Sandbox {

/// What a machine draws from a seeded generator.
class Chance {
 public:
  explicit Chance(std::mt19937_64& generator) : generator(generator) {}

  /// From 0 to one less than the count.
  int Below(std::size_t count) { return static_cast<int>(generator() % count); }
  bool OneIn(int count) { return Below(count) == 0; }
  /// An index, each as likely as its weight.
  int Weighted(std::span<const int> weights) {
    return std::discrete_distribution(weights.begin(), weights.end())(generator);
  }
  template <class List>
  const auto& OneOf(const List& list) {
    return list[Below(list.size())];
  }
  template <class List>
  List Shuffled(List list) {
    std::shuffle(list.begin(), list.end(), generator);
    return list;
  }

 private:
  std::mt19937_64& generator;
};

}  // namespace Pelzo::Sandbox
