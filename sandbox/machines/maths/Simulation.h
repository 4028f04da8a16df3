#pragma once

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {

/// What a machine pays over many rounds, with its bonuses and jackpots.
struct Simulation {
  /// A player who makes a request every four seconds, at the given bet.
  static Simulation Run(const Machine& machine, Bet bet, int rounds, std::uint64_t seed);

  double Return() const { return static_cast<double>(won) / static_cast<double>(wagered); }
  /// One round in so many has a request with this mark.
  double OneIn(const std::string& mark) const;
  /// The return, and how often each mark came.
  std::string Summary() const;

  int rounds = 0;
  std::int64_t wagered = 0;
  std::int64_t won = 0;
  std::map<std::string, int> roundsWith;
};

}  // namespace Pelzo::Sandbox
