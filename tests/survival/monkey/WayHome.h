#pragma once

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// A player who has had enough. From wherever the client is, they close what is open and finish what runs.
class WayHome {
 public:
  explicit WayHome(Outing& outing) : outing(outing) {}

  /// Otherwise they tap Home as soon as it answers, whatever the game is at.
  bool finishesRounds = true;
  /// Seconds until the client counts as stuck, and for which the lobby must stay idle.
  double patience = 600;
  double quiet = 4;

  /// Ends in an idle lobby, or throws a `PlayError` that tells what is in the way.
  void Go();

 private:
  Obstacle WhyNotIdle();
  void Step();
  void Leave(const std::string& place);
  void LeaveGame(Gambler& gambler);

  Outing& outing;
  int stepsWithoutWayOut = 0;
};

}  // namespace Pelzo::Plays
