#pragma once

#include "sandbox/promotions/Calendar.h"
#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Pays the coins of each package from its store once more, after the next midnight.
class BuyOneGetOne {
 public:
  BuyOneGetOne(House& house, Store& store, Calendar& calendar);

 private:
  void Promise(Call& call, const Offer& offer);
  void PayIfDue(Call& call);

  House& house;
  const Json terms;
};

}  // namespace Pelzo::Sandbox
