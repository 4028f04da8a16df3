#pragma once

#include "sandbox/simulate/Visitor.h"

namespace Pelzo::Sandbox {

/// How somebody plays day by day, and what may become of them.
struct Habit {
  const char* name;
  /// What the player in the middle should have at the end of every day, in millions.
  double least, most;
  /// In how many of a hundred sessions they may run out of coins.
  double mostDry = 2;
  /// The most that playing may bring beside the wins, in percent of the stakes.
  double mostRewards = 100;

  /// The bet stop that they never go below, and the most of their coins that they stake at once above it.
  int lowestStop = 0;
  double share = 0;
  /// When they would rather wait than spin.
  bool (*waits)(const Visitor&) = [](const Visitor&) { return false; };
  std::vector<const char*> titles = {"Sollux", "Sorrel", "Fennick"};
  int sessionsPerDay = 3;
  int sessionMinutes = 20;
  /// Whether they have friends.
  void (Visitor::*arrive)() = &Visitor::Arrive;
  /// With what the server starts them.
  const char* scenario = "week";

  /// The next bet, if they play on.
  std::optional<int> StopFor(const Visitor& visitor, const std::vector<std::int64_t>& stops) const;
};

extern const std::vector<Habit> Habits;

}  // namespace Pelzo::Sandbox
