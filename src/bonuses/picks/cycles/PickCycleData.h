#pragma once

#include "bonuses/picks/cycles/PickListeners.h"

namespace Pelzo::Games {

/// One stage of a bonus whose values come up front.
struct PickCycleData {
  /// In the order of the taps.
  std::vector<int> PreviouslyPickedIdices;
  /// It is -1 until the server has told.
  int PicksPerCycle = -1;

  int PicksRemaining() const { return PicksPerCycle - static_cast<int>(PreviouslyPickedIdices.size()); }
};

}  // namespace Pelzo::Games
