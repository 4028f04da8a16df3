#pragma once

#include "sandbox/machines/maths/Simulation.h"

namespace Pelzo::Sandbox {

/// A feature that a title's signs and rules tell the players of, and which must be worth the words. It stands in the
/// machine's file, under the name that the players know:
///
///     "promises": {"a free respin": {"is": "Respin", "oneIn": 50, "bets": 10}}
///
/// At least one round in 50 must have the mark, and what follows its paid spin must win at least 10 bets on average.
/// Without "oneIn" it is only shown, as for a jackpot that few of the rounds can have.
class Promise {
 public:
  static std::vector<Promise> Of(const Machine& machine);

  bool IsKept(const Simulation& figures) const {
    return figures.OneIn(mark) <= oneIn && figures.BetsAfter(mark) >= bets;
  }
  /// Such as "a free respin in 46.2 (10.5 bets)".
  std::string Report(const Simulation& figures) const;

 private:
  std::string name;
  std::string mark;
  double oneIn;
  double bets;
};

}  // namespace Pelzo::Sandbox
