#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Free coins every hour, or oftener during the calendar's "BonusRush", and the booster that is sold beside them.
class HourlyBonus {
 public:
  HourlyBonus(House& house, Store& store, Calendar& calendar);

 private:
  std::int64_t DueTimeOf(PlayerId player);
  /// What the player's present coins entitle them to.
  std::int64_t CoinsFor(PlayerId player);
  /// What the player will get. The client shows it, so it stands from one login to the next, unless they have less than
  /// they would now get.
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
  const Json& rules = house.rules.at("hourly");
  Bulletin update{house, "HourlyBonusUpdate", {this, &HourlyBonus::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
