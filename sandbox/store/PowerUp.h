#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Offers one of the store's packages on the popup of a large jackpot of the casino. Who has won a title's own has
/// counted it already, and wants to collect.
class PowerUp {
 public:
  PowerUp(House& house, Store& store);

 private:
  void AddOffer(Call& call, Json& hit);

  Store& store;
  const Json& rules;
};

}  // namespace Pelzo::Sandbox
