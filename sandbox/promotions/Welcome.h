#pragma once

#include "sandbox/promotions/OpenTitles.h"

namespace Pelzo::Sandbox {

/// Gives a player the "grant" of the calendar's "Welcome": "coins", "vipXP", a "vipLevel" or a "title".
class Welcome {
 public:
  Welcome(House& house, Calendar& calendar, OpenTitles& titles);

 private:
  void Grant(Call& call, const Json& promotion);
  void Promote(PlayerId player, const std::string& tier);

  House& house;
  OpenTitles& titles;
};

}  // namespace Pelzo::Sandbox
