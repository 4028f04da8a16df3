#pragma once

#include "runtime/core/Routine.h"

namespace Pelzo::Casino {

struct Lobby;

/// Collects the hourly bonus, and offers the booster once the balance has counted up. A new player's first bonus
/// brings no offer.
class HourlyBonusCollection : public Tracked {
 public:
  explicit HourlyBonusCollection(Lobby& lobby);

  /// Does nothing while one is under way.
  void Collect();
  void CollectedHandler();
  /// The server has refused, or will not answer.
  void GiveUp();

 private:
  void PlayerChangedHandler();
  Routine OfferBooster();

  Lobby& lobby;
  RoutineHandle offer;
  bool SupressBoosterPopup = true;
};

}  // namespace Pelzo::Casino
