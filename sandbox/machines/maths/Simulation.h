#pragma once

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {

/// What a machine pays over many rounds, with its bonuses and jackpots.
struct Simulation {
  /// A player who makes a request every four seconds, at one bet.
  struct Habit {
    Bet bet;
    /// After so many rounds they leave, and the jackpots grow until they come back.
    int roundsPerSession = std::numeric_limits<int>::max();
    double hoursBetweenSessions = 0;
  };

  static Simulation Run(const Machine& machine, const Habit& habit, int rounds, std::uint64_t seed);

  double Return() const;
  /// One round in so many has a request with this mark.
  double OneIn(const std::string& mark) const;
  /// What the rounds with this mark have won on average after their paid spin, in bets.
  double BetsAfter(const std::string& mark) const;
  /// The return, and what it is made of.
  std::string Summary() const;

  int rounds = 0;
  std::int64_t wagered = 0;
  /// Coins, by where they were won.
  std::map<std::string, std::int64_t> won;
  std::map<std::string, int> roundsWith;
  std::map<std::string, double> betsAfter;
};

}  // namespace Pelzo::Sandbox
