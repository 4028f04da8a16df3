#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Free coins every hour, or oftener during the calendar's "BonusRush", and the booster that is sold beside them. Who
/// is short of coins gets many more, so that the poor can go on playing and the rich don't gain without end.
class HourlyBonus {
 public:
  HourlyBonus(House& house, Store& store, Calendar& calendar);

 private:
  std::int64_t DueTimeOf(PlayerId player);
  /// What the player's present coins entitle them to.
  std::int64_t CoinsFor(PlayerId player);
  /// What the player will get, which only rises while they wait: the client has shown it.
  std::int64_t CoinsPromisedTo(PlayerId player);
  /// When coins that were collected now would be due again.
  std::int64_t NextDueTime(PlayerId player);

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
