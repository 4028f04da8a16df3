#pragma once

#include "sandbox/bonus/Thanks.h"
#include "sandbox/promotions/Calendar.h"

namespace Pelzo::Sandbox {

/// Free coins every hour, or oftener during the calendar's "BonusRush", and the booster that is sold beside them.
class HourlyBonus {
 public:
  HourlyBonus(House& house, Store& store, Calendar& calendar, Thanks& thanks);

 private:
  std::int64_t DueTimeOf(PlayerId player);
  /// What they are entitled to now.
  std::int64_t CoinsFor(PlayerId player);
  /// What the player will get. The client shows it, so it never falls. Between two logins it rises only for who has
  /// less than they would now get, and for who has plenty and plays.
  std::int64_t CoinsPromisedTo(PlayerId player);
  /// Promises what they are entitled to now, or still as much as before.
  std::int64_t Promise(PlayerId player);
  /// When coins that were collected now would be due again.
  std::int64_t NextDueTime(PlayerId player);

  void PromiseAnew(Call& call);
  void ComposeUpdate(Call& call, Json& data);
  void Collect(Call& call);
  void ShortenWait(Call& call, const Json&);
  void StockBooster(Call& call, Json& data);

  House& house;
  Store& store;
  Calendar& calendar;
  Thanks& thanks;
  const Json& rules = house.rules.at("hourly");
  Bulletin update{house, "HourlyBonusUpdate", {this, &HourlyBonus::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
