#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Gives a player one hint with each level, once they have settled in: the first of the rules' list that they have not
/// had. One is left out while the player's record has its "unless", or their tier is not among its "tiers".
class Hints {
 public:
  explicit Hints(House& house);

 private:
  void GiveNext(Call& call, int level);

  House& house;
  const Json& rules = house.rules.at("hints");
};

}  // namespace Pelzo::Sandbox
