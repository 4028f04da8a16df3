#pragma once

#include "sandbox/house/Bulletin.h"
#include "sandbox/promotions/Calendar.h"

namespace Pelzo::Sandbox {

/// Gives the player some "coins" and a "percentOfStakes" after every so many paid "spins". The coins make it worth most
/// at the lowest bets, and the percentage must stay below what the house wins. A row that is not "repeatable" ends with
/// its first prize, and one that names an "achieved" popup shows that before the prize's.
class SpinToWin {
 public:
  SpinToWin(House& house, Calendar& calendar);

 private:
  void Reset(Call& call, const Json& promotion);
  void Open(Call& call, const Json& promotion, Json& data);
  void ComposeUpdate(Call& call, Json& data);
  Json ProgressOf(PlayerId player, const Json& promotion);
  void Count(Call& call, const FinishedRound& round);
  void Reward(Call& call, const Json& promotion, int winCount, std::int64_t coins);

  House& house;
  Calendar& calendar;
  Bulletin update{house, "PromoSpinToWinProgressUpdate", {this, &SpinToWin::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
