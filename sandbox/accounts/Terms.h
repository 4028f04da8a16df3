#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Asks for the rules' "terms" at every login, until the player has accepted those of that id. The client acknowledges
/// the event as soon as it shows, so a stored one would be lost to a player who closes the popup.
class Terms {
 public:
  explicit Terms(House& house);

 private:
  void AskUnlessAccepted(Call& call);
  void Accept(Call& call);

  House& house;
};

}  // namespace Pelzo::Sandbox
