#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// A cheap package that each player can buy once a day.
class Deal {
 public:
  Deal(House& house, Store& store);

 private:
  void Stock(Call& call, Json& update);
  void Withdraw(Call& call, const Offer& offer);

  House& house;
  Store& store;
  const Json& rules = house.rules.at("deal");
};

}  // namespace Pelzo::Sandbox
