#pragma once

#include "sandbox/house/House.h"
#include "sandbox/machines/Catalogue.h"

namespace Pelzo::Sandbox {

/// Gives every login the lobby's carousel, by the rule "carousel": a panel of its "promos" and of those that other
/// features add, then a tile for each of its "titles" that has a machine.
///
/// A scenario may give "slots", which are sent in place of all that. A promotion's "expiresIn", in seconds, is sent as
/// its "expiryTime".
class Carousel {
 public:
  Carousel(House& house, const Catalogue& catalogue);

 private:
  void Describe(Call& call);
  Json Slots(Call& call);
  Json TileOf(PlayerId player, const std::string& id);
  void SetExpiries(Json& slot) const;

  House& house;
  const Catalogue& catalogue;
  const Json& rules = house.rules.at("carousel");
};

}  // namespace Pelzo::Sandbox
