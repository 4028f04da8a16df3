#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// How much a player gets of the hourly coins, the daily wheel and the casino's gift. Who has little gets all. Who has
/// plenty is thanked for playing: the more they have staked since the last, the more they get. That is less than the
/// house wins of the stakes, so nobody gains without end. What they have bought doesn't count as plenty.
class Thanks {
 public:
  enum Kind { Hourly, Wheel, Gift };

  Thanks(House& house, Store& store);

  bool HasPlenty(PlayerId player);
  /// In steps of ten.
  int PercentFor(PlayerId player, Kind kind);
  /// Notes that they got so much, for which who has plenty must stake as much again.
  void Give(PlayerId player, Kind kind, int percent);

 private:
  void CountStake(Call& call, const FinishedRound& round);
  void CountPurchase(Call& call, const Offer& offer);
  /// `{"staked": [for each kind, since the last], "bought"}`
  Json StateOf(PlayerId player);

  House& house;
  const Json& rules = house.rules.at("thanks");
  const std::int64_t stakesForAll = rules.at("stakesForAll");
};

}  // namespace Pelzo::Sandbox
