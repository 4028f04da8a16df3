#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Offers one of the store's packages on the popup of a large jackpot.
class PowerUp {
 public:
  PowerUp(House& house, Store& store);

 private:
  void AddOffer(Call& call, Json& hit);

  Store& store;
  const Json& rules;
};

}  // namespace Pelzo::Sandbox
