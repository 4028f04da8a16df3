#pragma once

#include "sandbox/store/Store.h"

namespace Pelzo::Sandbox {

/// Raises a player to the tier that their VIP points have earned. A tier that was granted is never taken away.
class VipClub {
 public:
  VipClub(House& house, Store& store);

 private:
  void TellStanding(Call& call);
  void PromoteIfDue(Call& call);
  template <class Cause>
  void PromoteAfter(Call& call, Cause) {
    PromoteIfDue(call);
  }
  int PointsFor(const std::string& tier) const { return house.vipTiers.at(tier).at("vipXPRequired"); }

  House& house;
};

}  // namespace Pelzo::Sandbox
