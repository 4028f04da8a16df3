#pragma once

#include "sandbox/house/Bulletin.h"
#include "sandbox/promotions/Calendar.h"

namespace Pelzo::Sandbox {

/// Doubles the experience that is gained on odd levels.
class ExperienceBooster {
 public:
  ExperienceBooster(House& house, Calendar& calendar);

 private:
  void ComposeUpdate(Call& call, Json& data);
  void Boost(Call& call, int& experience);

  House& house;
  Calendar& calendar;
  Bulletin update{house, "PromoXPKapowBonanzaUpdate", {this, &ExperienceBooster::ComposeUpdate}};
};

}  // namespace Pelzo::Sandbox
