#pragma once

#include <map>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// One level of a title's jackpots. It is reckoned in bets, so every bet stop has the same return. It grows by two
/// fifths of its seed at most, so that a server that was left alone for a month still pays a fair return.
struct Pot {
  static constexpr double MostGrowth = 0.4;

  explicit Pot(const Json& file);

  /// One pot for all players, which grows with time; otherwise one for each, which grows with their spins.
  bool linked;
  bool casinoTriggered;
  /// Whether it can be won only from the machine's `overlayBetStop` on.
  bool overlay;
  double seed;
  double perHour = 0;
  double perSpin = 0;

  /// Since it was last won.
  std::int64_t spins = 0;
  double hours = 0;

  double Bets() const;
  double GrowthPerHour() const { return Bets() < seed + MostGrowth * seed ? perHour : 0; }
  void Empty() { hours = spins = 0; }
};

/// By the names of their levels.
using Pots = std::map<std::string, Pot>;

}  // namespace Pelzo::Sandbox
