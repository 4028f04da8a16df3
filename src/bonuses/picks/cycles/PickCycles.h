#pragma once

#include "bonuses/picks/cycles/PickCycleData.h"

namespace Pelzo::Games {

/// The cycles of one bonus, and which of them is played. Each is made when it is first asked for.
class PickCycles {
 public:
  PickCycleData& At(int index);
  PickCycleData& Current() { return At(current); }
  int CurrentIndex() const { return current; }
  const std::vector<PickCycleData>& All() const { return cycles; }

  bool HasBegun() const { return !cycles.empty() && !cycles.front().PreviouslyPickedIdices.empty(); }
  /// Whether the present cycle wants picks, and no more than so many items. A broken reply may not.
  bool CanBePicked(int items) const;
  /// Says whether the present cycle was complete, and there was another.
  bool StartNext();

 private:
  std::vector<PickCycleData> cycles;
  int current = 0;
};

}  // namespace Pelzo::Games
